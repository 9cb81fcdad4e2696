import "./TeamMark.css";
import { useState } from "react";
import { getInitials } from "./initials";

/** A team's logo over its initials, which show until the logo has come. */
export function TeamMark({ name, logoUrl }: { name: string; logoUrl?: string | undefined }) {
  const [loadedUrl, setLoadedUrl] = useState<string>();
  return (
    <span className="team-mark" data-initials={getInitials(name)}>
      {logoUrl && (
        <img
          src={logoUrl}
          alt=""
          hidden={logoUrl !== loadedUrl}
          draggable={false}
          onLoad={() => setLoadedUrl(logoUrl)}
        />
      )}
    </span>
  );
}
