/*
 * Puts the settings, the help and the way out of the battle in one row of parts. Both details
 * share a name, so opening one closes the other in browsers that support such groups.
 */
import "./BattleFooter.css";
import { useTranslate } from "../../../language/useTranslate";
import { ControlSettings } from "./ControlSettings";
import { HowToPlay } from "./HowToPlay";
import { LeaveBattle } from "./LeaveBattle";

export function BattleFooter() {
  const t = useTranslate();
  return (
    <div className="tank-lab-footer">
      <details className="tank-lab-details" name="tank-lab">
        <summary>{t("접근성 · 키 설정")}</summary>
        <ControlSettings />
      </details>
      <details className="tank-lab-details" name="tank-lab">
        <summary>{t("플레이 방법")}</summary>
        <HowToPlay />
      </details>
      <LeaveBattle />
    </div>
  );
}
