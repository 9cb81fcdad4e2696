/*
 * Builds the core that the assistant's real panel runs on during one step of the tour. A new
 * `Core` is made from the reader's own props, with the conversation lists cut down to one invented
 * channel, and is then patched with the settings, the view and the questions that the step calls
 * for. `AiTourPanel` calls this once per mount and is mounted anew for each step, so no step
 * inherits what the one before it left in the panel.
 */
import type { AssistantTurn } from "../../../contracts/ai/assistant";
import type { Channel } from "../../../contracts/conversations";
import { Core } from "../../../core/core";
import type { Translate } from "../../../language/translate";
import { dayMs } from "../../dates/zoned-dates";
import { panelState } from "../../panel/panel-state";
import { questionSettings } from "../../question-settings/settings";
import { questionDraft } from "../../questions/question-draft";
import { questions } from "../../questions/question-state";

/**
 * Indexed by the step of the document chapter, so the order must match that of the steps in
 * `chapters.ts`.
 */
const documentModes = ["messages", "automatic", "selected"] as const;

/** A workspace of the tour's own, in which the panel shows what a chapter teaches and nothing reaches the server. */
export function createTourCore(
  { props, organizationId, state, t }: Core,
  chapter: number,
  step: number,
): Core {
  const channel: Channel = {
    id: "channel-general",
    organizationId,
    name: "launch",
    displayName: t("출시 준비", "Launch"),
    visibility: "public",
    purpose: "",
    header: "",
    favorite: false,
    muted: false,
    notificationLevel: "all",
    lastSequence: 42,
    unreadCount: 0,
    lastActivityAt: null,
    archivedAt: null,
  };
  const bootstrap = { ...props.bootstrap, channels: [channel], directMessages: [], sidebarCategories: [] };
  const core = new Core({ ...props, bootstrap });
  core.patch("account", state.account);
  // The conversation must name the channel in the bootstrap above; the turns below carry the same
  // id.
  core.patch("view", { route: { kind: "home" }, conversation: { id: channel.id, kind: "channel" } });
  core.patch("team", {
    aiSettings: {
      enabled: true,
      channelSummariesEnabled: true,
      documentRagEnabled: true,
      provider: "openai_compatible",
      modelId: "tour",
      maxContextMessages: 1000,
      maxContextBytes: 1_048_576,
      features: [{ featureKey: "file.analyze", enabled: true }],
    },
  });

  const isAboutDocuments = chapter === 3;
  const { now } = panelState.get(core);
  panelState.patch(core, { view: chapter === 4 ? "history" : "ask" });
  // The first two chapters have no questions yet. From the third on there is one finished turn,
  // which the steps on the answer and the history are about.
  questions.patch(core, {
    conversationId: channel.id,
    turns: chapter < 2 ? [] : [createDemoTurn(channel.id, now, t)],
  });
  questionDraft.patch(core, { text: "" });
  // Chapter 3 with step 2 gives `selected`; in the other chapters the left side is false and the
  // mode falls back to `automatic`.
  questionSettings.patch(core, {
    documentMode: (isAboutDocuments && documentModes[step]) || "automatic",
    isOpen: chapter === 1 || isAboutDocuments,
    isEvidenceOpen: isAboutDocuments,
  });
  return core;
}

/**
 * The labels count from 1 and the link targets from 0, in the order of `sources`: `[1]` goes with
 * message 41, `[2]` with 42. The English text must keep the same marks, as both share one list.
 */
const koreanAnswer = `**결정사항**
- 새 버전은 목요일 오전 10시에 공개합니다. [1](#ai-source-0)
- 안내문은 수요일까지 검토를 마칩니다. [2](#ai-source-1)

**담당자**
- 김하늘: 공개 전 점검
- 이도윤: 안내문 초안`;

const englishAnswer = `**Decisions**
- The new version goes out on Thursday at 10:00. [1](#ai-source-0)
- The announcement is reviewed by Wednesday. [2](#ai-source-1)

**People**
- Haneul Kim: checks before the launch
- Doyun Lee: draft of the announcement`;

/** Asked just now: the panel keeps earlier questions for its history. */
function createDemoTurn(channelId: string, now: number, t: Translate): AssistantTurn {
  // A negative `ms` lies in the past: `from` is seven days before `now`, while `createdAt` is
  // three seconds after it.
  const after = (ms: number) => new Date(now + ms).toISOString();
  const cite = (sequence: number) =>
    ({
      kind: "message",
      channelId,
      messageId: `tour-${sequence}`,
      sequence,
      rootMessageId: null,
    }) as const;
  return {
    id: "5d0c3c52-7a53-4a3e-9b8f-2f1f0a6c4e11",
    channelId,
    question: t("이번 주 결정사항과 담당자를 알려줘", "What was decided this week, and who does what?"),
    answer: t(koreanAnswer, englishAnswer),
    sources: [cite(41), cite(42)],
    scope: "channel",
    from: after(-7 * dayMs),
    to: after(0),
    truncated: false,
    inputMessageCount: 24,
    askedAt: after(0),
    createdAt: after(3000),
  };
}
