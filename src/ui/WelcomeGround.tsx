import "./WelcomeGround.css";
import rack from "./server-rack.svg";

/** The company's own servers, and who talks there: below what a phone's first screen asks, if that leaves room. */
export function WelcomeGround() {
  return (
    <div className="welcome-ground">
      <img src={rack} alt="" />
    </div>
  );
}
