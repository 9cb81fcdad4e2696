import "./GlobalHeader.css";
import { useNarrowScreen } from "../../lib/screen";
import { DesktopBar } from "./DesktopBar";
import { MobileBar } from "./MobileBar";

/** The bar across the top: the whole product on wide screens, the open conversation on phones. */
export function GlobalHeader() {
  return (
    <header id="global-header" className="global-header">
      {useNarrowScreen() ? <MobileBar /> : <DesktopBar />}
    </header>
  );
}
