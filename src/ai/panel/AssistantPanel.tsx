import "./AssistantPanel.css";
import { Activity, Suspense, useEffect, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { serverNow } from "../../api/server-clock";
import { useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import { useFeatureState } from "../../core/feature-state";
import { closeSidePanel } from "../../core/navigation/close";
import { useComposerCovered } from "../../core/navigation/useComposerCovered";
import { getOpenConversation } from "../../core/navigation/view";
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { isPointerInUse } from "../../lib/waiting";
import { SidePanel } from "../../ui/SidePanel";
import { Tabs } from "../../ui/Tabs";
import { usePolling } from "../../ui/usePolling";
import { useAiFeature } from "../ai-features";
import { isAssistantOpen } from "../assistant";
import { connectedSources, followLeftOut } from "../question-settings/connected-sources";
import { QuestionSettings } from "../question-settings/QuestionSettings";
import { dropOtherFiles, questionSettings } from "../question-settings/settings";
import { focusQuestionField } from "../questions/focus-question-field";
import { HistoryView } from "../questions/HistoryView";
import { catchUpOnAnswers } from "../questions/history";
import { QuestionComposer } from "../questions/QuestionComposer";
import { QuestionView } from "../questions/QuestionView";
import { questions } from "../questions/question-state";
import { catchUpOnPending, openQuestions } from "../questions/questions";
import { useAssistantScope } from "../scope";
import { SelectionSummary } from "../selection-summary/SelectionSummary";
import { dropSelectionSummary } from "../selection-summary/selection-summary";
import { GuideButton } from "./GuideButton";
import { KeptView } from "./KeptView";
import { ManagementMenu } from "./ManagementMenu";
import { PendingView } from "./PendingView";
import { ConnectedApps, PrivateMemory } from "./panel-parts";
import { openPanelView, panelState } from "./panel-state";
import { TodayButton } from "./TodayButton";
import { TodayView } from "./TodayView";
import { usePanelView } from "./usePanelView";

/**
 * The assistant beside the conversation that it is asked about. A site can have its summaries alone; what was being written as
 * the rest was switched off waits for its return.
 */
export function AssistantPanel() {
  const canAsk = useAiFeature("assistant.ask");
  const [hasAsked, setHasAsked] = useState(canAsk);
  if (canAsk && !hasAsked) setHasAsked(true);
  return (
    <>
      {hasAsked && (
        <Activity mode={canAsk ? "visible" : "hidden"}>
          <OpenAssistant />
        </Activity>
      )}
      {!canAsk && <SummaryAlone />}
    </>
  );
}

function OpenAssistant() {
  const core = useCore();
  const conversationId = useSlice(({ view }) => getOpenConversation(view)?.id);
  const scope = useAssistantScope();

  // Before the screen is drawn: no question may ever show under another conversation.
  useLayoutEffect(() => {
    if (conversationId !== undefined) openQuestions(core, conversationId);
  }, [core, conversationId]);
  useLayoutEffect(() => dropOtherFiles(core, `${conversationId} ${scope}`), [core, conversationId, scope]);
  // Other windows may have changed it while this panel was away.
  useLayoutEffect(() => followLeftOut(core), [core]);
  useEffect(() => () => forgetClosedPanel(core), [core]);
  usePolling(() => panelState.patch(core, { now: serverNow() }));
  usePolling(() => Promise.all([catchUpOnPending(core), catchUpOnAnswers(core)]), { everyMs: 300_000 });

  return <AssistantViews />;
}

function SummaryAlone() {
  const t = useTranslate();
  const core = useCore();
  return (
    <SidePanel icon="sparkles" title={t("AI 요약")} onClose={() => dropSelectionSummary(core)}>
      <div aria-live="polite">
        <SelectionSummary />
      </div>
    </SidePanel>
  );
}

/** The panel begins anew each time it opens, but not after another one has stood in its place. */
function forgetClosedPanel(core: Core): void {
  if (isAssistantOpen(core.state)) return;
  panelState.reset(core);
  questionSettings.reset(core);
  connectedSources.reset(core);
}

/** The panel as the state says; what it shows is loaded by whoever mounts it. */
export function AssistantViews() {
  const t = useTranslate();
  const core = useCore();
  const view = usePanelView();
  const opened = useFeatureState(panelState, (state) => state.opened);
  const isComposerCovered = useComposerCovered();
  const views = useRef<HTMLDivElement>(null);
  const lastView = useRef(view);
  useLayoutEffect(() => {
    if (lastView.current === view) return;
    lastView.current = view;
    // Questions are read from the latest one, everything else from its beginning.
    if (view !== "ask") views.current?.closest(".side-panel-body")?.scrollTo(0, 0);
  }, [view]);
  return (
    <SidePanel
      className="ai-assistant"
      icon="sparkles"
      title={t("AI 도우미")}
      headerEnd={
        <>
          <GuideButton />
          <TodayButton />
          <ManagementMenu />
        </>
      }
      top={
        <>
          <ViewTabs />
          {view === "ask" && <QuestionSettings />}
        </>
      }
      footer={
        <>
          {/* Whoever waits for an answer on a phone sees nothing of the conversation, nor of what comes from others. */}
          {isComposerCovered && <Place name="toasts" />}
          {view === "ask" && <QuestionComposer />}
        </>
      }
      onClose={() => closeSidePanel(core)}
    >
      <div ref={views}>
        {view === "ask" && <QuestionView />}
        {view === "history" && <HistoryView />}
        <Suspense fallback={<PendingView />}>
          {view === "connectors" && <ConnectedApps />}
          {/* What is being written there stays while the person looks something up. */}
          {opened.has("memory") && (
            <KeptView isShown={view === "memory"}>
              <PrivateMemory />
            </KeptView>
          )}
        </Suspense>
        {opened.has("today") && <TodayView isShown={view === "today"} />}
      </div>
    </SidePanel>
  );
}

function ViewTabs() {
  const t = useTranslate();
  const core = useCore();
  const view = usePanelView();
  const count = useFeatureState(questions, ({ turns }) => turns.length);
  return (
    <Tabs
      label={t("AI 도우미 보기")}
      tabs={[
        { id: "ask", label: t("대화") },
        { id: "history", label: t("기록"), count: count || undefined },
      ]}
      selected={view}
      onSelect={(next) => {
        flushSync(() => openPanelView(core, next));
        // Whoever works by keyboard goes on along the tabs.
        if (next === "ask" && isPointerInUse()) focusQuestionField();
      }}
    />
  );
}
