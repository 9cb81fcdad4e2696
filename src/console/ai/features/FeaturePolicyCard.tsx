/*
 * Loads the policies of the AI features, shows them as switches, and saves those that were
 * changed. The server's list is turned into a plain record of feature key and switch, which
 * useConsoleDraft holds as the draft. On saving, the draft is compared with the loaded answer,
 * only the differences are sent, and the server's reply takes the answer's place. The component
 * takes no props and is memoized, so edits elsewhere on the page don't render it again.
 */
import "./FeaturePolicyCard.css";
import { memo } from "react";
import { getAdminAiFeatures, updateAdminAiFeatures } from "../../../api/console/ai";
import { aiFeatureKeys } from "../../../contracts/ai/settings";
import {
  type AiFeaturePolicyList,
  aiFeaturePermissionKeys,
  plannedAiFeatureKeys,
} from "../../../contracts/console/ai";
import { useCore } from "../../../core/context";
import { loadAiSettings } from "../../../core/team/load";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { buildConsoleSectionPath } from "../../../lib/routes";
import { ActionButton } from "../../../ui/ActionButton";
import { LoadFailure } from "../../../ui/LoadFailure";
import { SwitchRow } from "../../../ui/SwitchRow";
import { Tag } from "../../../ui/Tag";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { openSection } from "../../frame/open-section";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { aiFeatureTexts } from "./feature-texts";

/**
 * Keyed by any string, so a feature may be absent. Readers therefore fall back with "??", which
 * leaves an explicit false alone.
 */
type Switches = Record<string, boolean>;

/**
 * Used for the loaded answer as well as for a fresh read, so the draft hook gets both in the same
 * shape. Only the key and the switch of each policy are carried over.
 */
function toSwitches({ policies }: AiFeaturePolicyList): Switches {
  return Object.fromEntries(policies.map(({ featureKey, enabled }) => [featureKey, enabled]));
}

/** Which of the assistant's features the company has. It saves by itself, beside the page's form. */
export const FeaturePolicyCard = memo(function FeaturePolicyCard() {
  const t = useTranslate();
  const core = useCore();
  const features = useAnswer("ai-features", getAdminAiFeatures);
  const { answer } = features;
  // There is nothing stored until the first answer has come, and without a draft neither the list
  // nor its switches are shown.
  const form = useConsoleDraft({
    stored: answer && toSwitches(answer),
    // Asks the server again instead of reusing the answer held here, so it returns the policies as
    // they are at that moment.
    read: async () => toSwitches(await getAdminAiFeatures()),
    async save(draft) {
      // Goes through the loaded policies, not the draft's keys, so a feature the server didn't
      // list is not sent. An empty array drops an entry from the result: with A on and B off
      // before, and B switched on, only B is sent, as enabled.
      const changed = (answer?.policies ?? []).flatMap(({ featureKey, enabled: before }) => {
        const enabled = draft[featureKey] ?? before;
        return enabled === before ? [] : [{ featureKey, enabled }];
      });
      // If this is refused, the two steps below don't run, and the answer stays as it was loaded.
      const saved = await updateAdminAiFeatures({ policies: changed });
      // The reply becomes the new answer, so the next save is compared with what the server now
      // has.
      features.update(() => saved);
      // Loads the team's AI settings anew now that the features have changed. It isn't awaited, so
      // the save is finished without waiting for it.
      void loadAiSettings(core);
    },
    saved: t("AI 기능 정책을 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("AI 기능 정책을 저장하지 못했습니다.")),
  });
  const { draft, error } = form;

  // Planned features get a tag in place of a switch, so they can't be turned on here, but their
  // permission key is shown like the others'. The switches are disabled while a save runs. The
  // footer line has one place for three messages: an error comes first, then the success text, and
  // otherwise the general note; it is announced as an alert only for an error.
  return (
    <ConsoleCard
      title={t("AI 기능별 활성화·권한")}
      description={t("기능 스위치와 역할 권한을 모두 통과해야 실제 AI 요청이 실행됩니다.")}
      headerEnd={
        <a
          href={buildConsoleSectionPath("system-roles")}
          onClick={(event) => {
            // With one of these keys held, the browser follows the link in its own way, such as
            // opening a new tab.
            if (event.ctrlKey || event.metaKey || event.shiftKey) return;
            // Otherwise the browser would load the whole page at the link's address instead of
            // changing the section within the app.
            event.preventDefault();
            openSection(core, "system-roles", true);
          }}
        >
          {t("역할별 권한 설정")}
        </a>
      }
    >
      {!draft && features.isPending && <p>{t("AI 기능 정책을 불러오는 중…")}</p>}
      <LoadFailure of={features}>
        {describeRefusal(features.failure?.error, t("AI 기능 정책을 불러오지 못했습니다."))}
      </LoadFailure>
      {draft && (
        <ul className="console-ai-features">
          {aiFeatureKeys.map((featureKey) => {
            // The texts are a pair looked up by feature key, so each key drawn here needs an entry
            // in that table.
            const [title, description] = aiFeatureTexts[featureKey];
            // A feature for which the server sent no policy is shown as off.
            const enabled = draft[featureKey] ?? false;
            return (
              <li key={featureKey}>
                {plannedAiFeatureKeys.includes(featureKey) ? (
                  <div className="console-ai-planned">
                    <div>
                      {t(title)}
                      <small>{t(description)}</small>
                    </div>
                    <Tag>{t("개발 예정")}</Tag>
                  </div>
                ) : (
                  <SwitchRow
                    title={t(title)}
                    description={t(description)}
                    state={t(enabled ? "활성화" : "비활성화")}
                    checked={enabled}
                    disabled={form.busy}
                    onChange={(isOn) => form.edit({ [featureKey]: isOn })}
                  />
                )}
                <code>{aiFeaturePermissionKeys[featureKey]}</code>
              </li>
            );
          })}
        </ul>
      )}
      <div className="console-ai-card-footer">
        <p role={error ? "alert" : "status"} className={error && "danger"}>
          {error ?? form.success ?? t("새 기능은 구현과 검증이 끝날 때까지 기본 비활성 상태입니다.")}
        </p>
        <ActionButton
          busy={form.busy}
          busyLabel={t("저장 중…")}
          disabled={!form.isChanged}
          onClick={form.submit}
        >
          {t("기능 정책 저장")}
        </ActionButton>
      </div>
    </ConsoleCard>
  );
});
