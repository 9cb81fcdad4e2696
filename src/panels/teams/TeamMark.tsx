import "./TeamMark.css";
import { useState } from "react";
import { getInitials } from "./initials";

/** A team's logo over its initials, which show again when the logo cannot be had. */
export function TeamMark({ name, logoUrl }: { name: string; logoUrl?: string | undefined }) {
  const [failedUrl, setFailedUrl] = useState<string>();
  return (
    <span className="team-mark" data-initials={getInitials(name)}>
      {logoUrl && logoUrl !== failedUrl && (
        <img src={logoUrl} alt="" draggable={false} onError={() => setFailedUrl(logoUrl)} />
      )}
    </span>
  );
}
