/*
 * Shows one checkbox row for each personal source that the shared state lists as available, ticked
 * unless the source stands in `switchedOff`. A click goes to `toggleSource`, which patches that
 * state and stores the choice in the browser, so no copy is held here.
 */
import "./PersonalSources.css";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { CheckRow } from "../../ui/CheckRow";
import { useAiFeature } from "../ai-features";
import { connectedSources, toggleSource } from "./connected-sources";

const labels = { calendar: "캘린더", mail: "내 메일" } as const;

/** The person's own calendar and mail, as far as they are connected. */
export function PersonalSources({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const available = useFeatureState(connectedSources, (state) => state.personal);
  const switchedOff = useFeatureState(connectedSources, (state) => state.switchedOff);
  const areOffered = useAiFeature("connector.connect");
  // The hooks stand above this return because React needs them in the same order on each render.
  // Without the length check an empty list would leave a legend with no rows.
  if (!areOffered || available.length === 0) return null;
  return (
    <fieldset className="ai-personal-sources">
      <legend className="visually-hidden">{t("함께 참고할 개인 자료")}</legend>
      <span aria-hidden="true">{t("함께 참고할 개인 자료")}</span>
      <div>
        {available.map((source) => (
          <CheckRow
            key={source}
            title={t(labels[source])}
            checked={!switchedOff.includes(source)}
            disabled={isBusy}
            onToggle={() => toggleSource(core, source)}
          />
        ))}
      </div>
    </fieldset>
  );
}
