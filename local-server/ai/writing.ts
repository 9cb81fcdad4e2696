/*
 * Answers requests for writing help inside a conversation. The route checks the feature, looks up
 * the message that is being answered, waits a second and hands the request to write. That function
 * refines a text that is there, composes a reply or starts a new text under a heading. The route
 * then fits the draft to the wanted length and cuts it to the longest message allowed.
 */
import { type AiWritingAction, AiWritingRequest, AiWritingResult } from "../../src/contracts/ai/writing";
import { maxMessageLength } from "../../src/contracts/fields";
import { placeOf } from "../conversation/conversation";
import { messageIn } from "../conversation/message";
import { Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { aiSettingsOf, needAiFeature } from "./settings";

// No model writes here: each action changes the text by a rule of its own, so that it can be seen to have worked.

const sentencesOf = (text: string) =>
  text
    .split(/(?<=[.!?。])\s+|\n+/)
    .map((sentence) => sentence.trim())
    .filter(Boolean);

/**
 * A full stop ends a sentence only when white space follows, so "Ship 2.4 today. Tell sales."
 * makes two bullets, not three.
 */
const bullets = (text: string, sign: string) =>
  sentencesOf(text)
    .map((sentence) => `${sign} ${sentence}`)
    .join("\n");

/**
 * Joins with single spaces, so line breaks between the chosen sentences are lost. An empty text
 * stays empty.
 */
const firstOf = (text: string, count: number) => sentencesOf(text).slice(0, count).join(" ");

/** What each way of refining makes of a text that is there. */
const refinements: Partial<Record<AiWritingAction, (text: string) => string>> = {
  business: (text) => `안녕하세요.\n\n${text}\n\n검토 부탁드립니다. 감사합니다.`,
  polite: (text) => `번거로우시겠지만, ${text} 감사합니다.`,
  concise: (text) => firstOf(text, 1),
  detailed: (text) =>
    `${text}\n\n- 배경: 진행 상황을 함께 확인하기 위해 공유드립니다.\n- 다음 단계: 의견을 주시면 반영하겠습니다.`,
  soften: (text) => `혹시 괜찮으시다면, ${text}`,
  strong_request: (text) => `**요청:** ${text}\n**기한:** 오늘 업무 시간 안에 회신 부탁드립니다.`,
  // Runs of spaces shrink first because the next step removes just one space before a mark: "a  ,
  // b" becomes "a , b" and then "a, b". Line breaks are kept.
  proofread: (text) =>
    text
      .replace(/[ \t]+/g, " ")
      .replace(/ ([.,!?])/g, "$1")
      .replace(/됬/g, "됐")
      .replace(/몇일/g, "며칠")
      .trim(),
  summarize: (text) => `요약: ${firstOf(text, 1)}`,
  // The closing mark goes before the cut, so a title over 40 characters simply ends where it is
  // cut.
  title: (text) =>
    firstOf(text, 1)
      .replace(/[.!?]$/, "")
      .slice(0, 40),
  add_emoji: (text) => `${text} 🙂`,
  natural: (text) => text.replace(/하였습니다/g, "했습니다").replace(/되어집니다/g, "됩니다"),
  action_items: (text) => bullets(text, "- [ ]"),
  translate_english: (text) => `[English] ${text}`,
  translate_japanese: (text) => `[日本語] ${text}`,
};

/** The headings under which a new text begins. */
const templates: Partial<Record<AiWritingAction, string>> = {
  announcement: "📢 공지",
  incident_notice: "🚨 장애 공지",
  maintenance_notice: "🛠 점검 공지",
  work_request: "업무 요청",
  work_report: "업무 보고",
  meeting_notice: "회의 안내",
  meeting_result: "회의 결과",
  project_status: "진행상황",
  schedule_change: "일정 변경 안내",
  apology: "양해 말씀 드립니다",
  customer_response: "고객님께",
  idea: "아이디어 제안",
  decision_request: "의사결정 요청",
  appreciation: "감사합니다 👏",
  welcome: "환영합니다 🎉",
};

interface Subject {
  action: AiWritingAction;
  text: string;
  instruction: string;
  /**
   * The text of the message being replied to, or undefined when there is none to quote.
   */
  answered: string | undefined;
}

function write({ action, text, instruction, answered }: Subject): string {
  // A blank text gives an empty string here, which skips the refinement and falls through to the
  // cases below. Otherwise the text is passed on untrimmed.
  const refine = text.trim() && refinements[action];
  if (refine) return refine(text);
  // A reply without a message to quote goes on to the general case.
  if (action === "reply" && answered !== undefined) {
    return `말씀해 주신 “${firstOf(answered, 1).slice(0, 80)}” 내용 확인했습니다. 정리해서 다시 말씀드리겠습니다.`;
  }
  // With nothing written yet, the instruction itself becomes the body.
  const subject = text.trim() || instruction;
  const heading = templates[action];
  // Actions without a heading carry the instruction along in brackets at the end.
  return heading ? `**${heading}**\n\n${subject}` : `${subject}\n\n(요청: ${instruction})`;
}

export const writingRoutes: readonly Route[] = [
  route("POST", "/conversations/:conversationId/ai-writing", async (call) => {
    needAiFeature(call, "writing.transform");
    const { conversation } = placeOf(call);
    const { length, useContext, referenceMessageId, ...request } = await call.body(AiWritingRequest);
    // This marker in the instruction brings about the rate-limit refusal on demand, so a client's
    // handling of it can be seen.
    if (request.instruction.includes("#한도")) {
      throw new Refusal(429, "AI_RATE_LIMITED", "Too many requests for AI");
    }
    const answered = referenceMessageId && messageIn(conversation, referenceMessageId).text;
    await call.company.pause(1000);
    // An empty string from a missing reference would pass the check for undefined in write and
    // lead to an empty quotation, so it is turned into undefined.
    const draft = write({ ...request, answered: answered || undefined });
    const closing = length === "detailed" ? "\n\n궁금한 점이 있으면 편하게 말씀해 주세요." : "";
    // A short text is the first two sentences of the draft, headings and greetings included. Only
    // "detailed" adds the closing line.
    const text = length === "short" ? firstOf(draft, 2) : draft + closing;
    // Just a number for the client, at most 20. The draft is the same with or without context.
    const contextMessageCount = useContext ? Math.min(20, conversation.messages.length) : 0;
    return call.answer(AiWritingResult, {
      text: text.slice(0, maxMessageLength),
      modelId: aiSettingsOf(call.company).modelId,
      contextMessageCount,
    });
  }),
];
