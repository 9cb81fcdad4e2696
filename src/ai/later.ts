import type { Core, WorkspaceState } from "../core/core";
import type { FeaturePart } from "../core/feature";
import { addressConversation, setStandingPanel } from "../core/navigation/navigate";
import { watch } from "../core/watch";
import type { KnownText } from "../language/texts";
import { hasRoomForPanel } from "../lib/screen";
import { keepFocusAway } from "../ui/useDialogFocus";
import { AssistantEntry } from "./AssistantEntry";
import { isAiFeatureEnabled } from "./ai-features";
import { assistantPanel, isAssistantAwaited, isAssistantShown } from "./assistant";
import { FileSummary } from "./file-summaries/FileSummary";
import { followSummaries, noteSummaries } from "./file-summaries/told-summaries";
import { openPanelView } from "./panel/panel-state";
import { keepBeyondPage } from "./questions/left-questions";
import { followSentQuestion, keepEarlyQuestion } from "./questions/question-draft";
import { answerNext, leaveOtherQuestions, leaveQuestions } from "./questions/questions";
import { chosenScope, readStoredPanel, storePanel } from "./scope";
import { SelectionAction } from "./selection-summary/SelectionAction";
import { dropSelectionSummary, isSummarizing, selectionSummary } from "./selection-summary/selection-summary";
import { WritingButton } from "./writing/WritingButton";
import { WritingHelp } from "./writing/WritingHelp";
import { endWriting, startAiReply } from "./writing/writing";

const isSwitchedOn = ({ team }: WorkspaceState) => isAiFeatureEnabled(team.aiSettings, "assistant.ask");
const isWritingOn = ({ team }: WorkspaceState) => isAiFeatureEnabled(team.aiSettings, "writing.transform");

/** Whoever has it in front of them reads why it goes. */
function tellOfEnd(core: Core, isOn: boolean, panel: string, text: KnownText): void {
  if (!isOn && document.querySelector(panel) !== null) core.notify({ text: core.t(text) });
}

/** Opens the assistant as the person left it in this browser, and remembers how they leave it. */
function startAssistant(core: Core): () => void {
  const isOpenNow = () => core.state.view.standingPanel === assistantPanel;
  // Whoever left the page to connect an account comes back to where they did.
  const isBack = new URLSearchParams(core.state.view.query).has("connector");
  if (isBack) {
    openPanelView(core, "connectors");
    // An address that still says so would bring them there again at every reload.
    addressConversation(core);
  }
  // A small screen begins with the conversation, not with what had covered it.
  let isOpen = isOpenNow() || isBack || (readStoredPanel(core).open && hasRoomForPanel());

  const follow = (isOn: boolean) => {
    // Somebody may be reading a summary there.
    isOpen ||= isOn && isOpenNow();
    const isWanted = isOn && isOpen;
    // Whoever is writing to it as it is switched off must not go on writing to everybody.
    if (!isWanted && document.activeElement?.closest(".ai-assistant")) keepFocusAway();
    if (isWanted) setStandingPanel(core, assistantPanel);
    else if (isOpenNow()) {
      // The site may switch it on again: what is half-written there waits.
      core.patch("view", { standingPanel: undefined, asidePanel: assistantPanel });
      // On a small screen it would then cover a conversation that somebody is writing in by now.
      isOpen &&= hasRoomForPanel();
    }
  };
  const store = () => {
    if (isOpen && !isOpenNow()) keepEarlyQuestion(core);
    // The site may switch the assistant off and on again meanwhile.
    if (!isSwitchedOn(core.state)) return;
    isOpen = isOpenNow();
    storePanel(core, { open: isOpen });
  };
  const stops = [
    followSentQuestion(core),
    followSummaries(core),
    keepBeyondPage(core),
    watch(core, ({ view }) => view.standingPanel, store),
    chosenScope.watch(
      core,
      ({ scope }) => scope,
      (scope) => storePanel(core, { scope }),
    ),
    watch(core, isSwitchedOn, (isOn) => {
      tellOfEnd(core, isOn, ".ai-assistant", "관리자가 AI 도우미를 비활성화했습니다.");
      follow(isOn);
    }),
    watch(core, isWritingOn, (isOn) => {
      tellOfEnd(core, isOn, ".ai-writing", "관리자가 AI 글쓰기를 비활성화했습니다.");
    }),
    // Questions wait for the end of a summary, whether or not the panel shows by then.
    selectionSummary.watch(core, isSummarizing, () => answerNext(core)),
    selectionSummary.watch(
      core,
      ({ shown }) => shown,
      (summary) => {
        // Where nothing can be asked, the panel was there for that alone.
        if (summary === undefined && !isSwitchedOn(core.state)) follow(false);
      },
    ),
  ];
  follow(isSwitchedOn(core.state));
  // The header's button may have been pressed before this code was there.
  if (isOpenNow()) store();
  return () => {
    leaveQuestions(core);
    for (const stop of stops) stop();
  };
}

export const later = {
  start: startAssistant,
  places: {
    mobileMenu: AssistantEntry,
    composerTools: WritingButton,
    composerHelp: WritingHelp,
    toasts: SelectionAction,
  },
  fileNote: FileSummary,
  events: { "message.updated": (core, { message }) => noteSummaries(core, [message]) },
  on: {
    conversationLeft(core) {
      if (isAssistantAwaited(core) || isAssistantShown(core.state)) keepEarlyQuestion(core);
      dropSelectionSummary(core);
      leaveOtherQuestions(core);
    },
    messageSubmitted: endWriting,
  },
  replyAction: {
    label: "AI 답변 작성",
    icon: "sparkles",
    isOffered: ({ state }) => isWritingOn(state),
    run: startAiReply,
  },
} satisfies FeaturePart;
