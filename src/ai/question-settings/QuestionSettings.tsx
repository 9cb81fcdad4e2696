/*
 * Draws a foldable panel with three steps, for scope, period and evidence, and below it the rows
 * for personal sources. Choices go into shared state through `questionSettings.patch` and
 * `chooseScope`; the summary line reads its values from hooks of its own, so nothing has to be
 * handed down to it. While connectors are offered, the panel also polls for what is connected, and
 * the outcome reaches the rows through `connectedSources`.
 */
import "./QuestionSettings.css";
import type { ReactNode } from "react";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { isDirectMessage } from "../../core/navigation/view";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { Disclosure } from "../../ui/Disclosure";
import { Icon } from "../../ui/Icon";
import { ToggleButtons } from "../../ui/ToggleButtons";
import { usePolling } from "../../ui/usePolling";
import { useAiFeature } from "../ai-features";
import { useAssistantBusy } from "../busy";
import { useAssistantScope } from "../scope";
import { loadConnectedSources } from "./connected-sources";
import { EvidenceSettings } from "./EvidenceSettings";
import { PeriodSettings } from "./PeriodSettings";
import { PersonalSources } from "./PersonalSources";
import { listScopes } from "./scope-texts";
import { chooseScope, questionSettings, useDocumentMode, usePeriod } from "./settings";

/** Where, when and in what the next answer is looked for. */
export function QuestionSettings() {
  const t = useTranslate();
  const core = useCore();
  // Kept in shared state and not in the component, because asking opens the panel from outside:
  // `isReady` patches `isOpen` when a question lacks its period or its files.
  const isOpen = useFeatureState(questionSettings, (state) => state.isOpen);
  const isBusy = useAssistantBusy();
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const scope = useAssistantScope();
  // A direct message offers "channel" and "direct_all"; any other view offers "channel", "team"
  // and "all".
  const scopes = listScopes(isDirect ? "direct" : "channel");
  // Nothing is returned to this component: the loader patches `connectedSources`, from which both
  // the rows and the next question read.
  usePolling(() => loadConnectedSources(core), { isActive: useAiFeature("connector.connect") });
  return (
    <div className="ai-settings">
      <Disclosure
        className="ai-assistant-context-settings"
        isOpen={isOpen}
        onToggle={(next) => questionSettings.patch(core, { isOpen: next })}
        summary={<SettingsSummary />}
      >
        <div className="ai-settings-body">
          <div className="ai-settings-guide">
            <h3>{t("설정 방법")}</h3>
            <p>
              {t(
                "답을 찾을 대화 범위, 조회 기간, 첨부 문서 사용 여부를 차례로 선택하세요. 설정은 다음 질문부터 적용됩니다.",
              )}
            </p>
          </div>
          <Step title={t("1. 대화 범위")} text={t("어느 대화에서 답의 근거를 찾을지 선택합니다.")}>
            <div className="ai-assistant-scope">
              <ToggleButtons
                label={t("질문 범위")}
                choices={scopes.map((one) => ({ value: one.scope, label: t(one.label) }))}
                value={scope}
                disabled={isBusy}
                onChange={(next) => chooseScope(core, next)}
              />
            </div>
          </Step>
          <Step
            title={t("2. 조회 기간")}
            text={t("질문의 날짜 표현을 자동 인식하거나 직접 기간을 정합니다.")}
          >
            <PeriodSettings isBusy={isBusy} />
          </Step>
          <Step
            title={t("3. 답변 근거")}
            text={t("메시지만 사용할지, 관련 문서를 자동 검색할지, 파일을 직접 고를지 선택합니다.")}
          >
            <EvidenceSettings isBusy={isBusy} />
          </Step>
        </div>
      </Disclosure>
      <PersonalSources isBusy={isBusy} />
    </div>
  );
}

/** The settings in one line. */
function SettingsSummary() {
  const t = useTranslate();
  const isDirect = useSlice(({ view }) => isDirectMessage(view));
  const scope = useAssistantScope();
  // The same scope value can have different texts in the two lists, so the kind of conversation
  // has to be settled before the search. `find` gives undefined for a scope that the list lacks,
  // hence the check on `texts` below.
  const texts = listScopes(isDirect ? "direct" : "channel").find((one) => one.scope === scope);
  const { period } = usePeriod();
  const mode = useDocumentMode();
  const fileCount = useFeatureState(questionSettings, ({ files }) => files.length);
  // The keys are the document modes, so `evidence[mode]` picks the text. In mode "selected" with
  // two files it reads "파일 2개"; the count plays no part in the other two.
  const evidence = {
    messages: t("메시지"),
    automatic: t("문서 자동"),
    selected: t(`파일 ${fileCount}개`, countOf(fileCount, "file")),
  };
  return (
    <>
      <Icon name="filter" size={16} />
      <span className="ai-settings-summary">
        {[texts && t(texts.label), period ? t(...period.label) : t("기간 선택"), evidence[mode]].join(" · ")}
      </span>
    </>
  );
}

/**
 * Expects `title` and `text` already translated, as it calls no `t` itself.
 */
function Step({ title, text, children }: { title: string; text: string; children: ReactNode }) {
  return (
    <section className="ai-settings-step">
      <h3>{title}</h3>
      <p>{text}</p>
      {children}
    </section>
  );
}
