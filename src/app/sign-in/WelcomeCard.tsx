import "./WelcomeCard.css";
import type { ReactNode } from "react";
import rack from "../../ui/server-rack.svg";

interface WelcomeCardProps {
  className?: string;
  /** The site's own words and picture; the card has a picture of its own. */
  words?: ReactNode;
  image?: string | null;
  children: ReactNode;
}

/** What the first screens ask, beside the picture that they share: the company's own servers, and who talks there. */
export function WelcomeCard({ className = "", words, image = null, children }: WelcomeCardProps) {
  return (
    <div className={`welcome-card ${className}`}>
      <div className={image === null ? "welcome-card-side" : "welcome-card-side has-image"}>
        {image !== null && <img className="welcome-card-image" src={image} alt="" />}
        {words && <div className="welcome-card-words">{words}</div>}
        {image === null && <img className="welcome-card-rack" src={rack} alt="" width={440} height={360} />}
      </div>
      {children}
    </div>
  );
}
