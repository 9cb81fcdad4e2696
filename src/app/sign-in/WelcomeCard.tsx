import "./WelcomeCard.css";
import type { ReactNode } from "react";
import rack from "./server-rack.svg";

/** What the first screens ask, beside the picture that they share: the company's own servers, and who talks there. */
export function WelcomeCard({ className, children }: { className: string; children: ReactNode }) {
  return (
    <div className={`welcome-card ${className}`}>
      <div className="welcome-card-picture">
        <img src={rack} alt="" width={440} height={360} />
      </div>
      {children}
    </div>
  );
}
