/*
 * Keeps the wording for each scope in two constant tables, one for channels and one for direct
 * messages, and `listScopes` picks the table by the kind of conversation. "channel" stands in both
 * with different texts, so a scope value alone does not tell which wording applies.
 */
import type { AssistantScope } from "../../contracts/ai/assistant";
import type { ConversationType } from "../../contracts/conversations";
import type { BilingualText, KnownText } from "../../language/texts";

interface ScopeTexts {
  /**
   * Must be unique within a table, as the settings summary looks an entry up by it and takes the
   * first match.
   */
  readonly scope: AssistantScope;
  readonly label: KnownText;
  /**
   * The day limits in here are plain text. `isWithinScopeLimit` does the checking when a question
   * is asked again, so a changed limit has to be changed in both places.
   */
  readonly description: KnownText;
  /** Stands where the first question will. */
  readonly invitation: KnownText;
  /**
   * `askSuggestion` also reads the period from these Korean words, so replacing "오늘" can change
   * the time asked about.
   */
  readonly suggestions: readonly KnownText[];
  /** Names the conversations in the middle of a sentence. */
  readonly phrase: BilingualText;
  readonly documentQuestion: KnownText;
}

/**
 * The toggle buttons follow this order. The wider the scope, the shorter the period its
 * description allows: 366, 93, then 31 days.
 */
const channelScopes: readonly ScopeTexts[] = [
  {
    scope: "channel",
    label: "현재 채널",
    description:
      "선택한 기간의 현재 채널만 검색합니다. 기간은 최대 366일이며 전체 대화를 그대로 AI에 보내지 않습니다.",
    invitation: "현재 채널에 대해 질문해 보세요.",
    suggestions: [
      "오늘 이 채널의 주요 내용을 정리해줘",
      "이번 주 이 채널의 결정사항과 할 일을 알려줘",
      "이 채널의 미해결 질문을 찾아줘",
    ],
    phrase: ["현재 채널", "this channel"],
    documentQuestion: "이 채널에 첨부된 문서들의 핵심 내용을 요약해줘",
  },
  {
    scope: "team",
    label: "현재 팀",
    description:
      "선택한 기간 동안 현재 팀에서 접근 가능한 채널을 통합 검색합니다. 기간은 최대 93일이며 전체 대화를 그대로 AI에 보내지 않습니다.",
    invitation: "현재 팀 전체에 대해 질문해 보세요.",
    suggestions: [
      "오늘 이 팀의 주요 내용을 정리해줘",
      "이번 주 이 팀의 결정사항과 할 일을 알려줘",
      "이 팀의 미해결 질문을 찾아줘",
    ],
    phrase: ["현재 팀", "the current team"],
    documentQuestion: "이 팀의 첨부 문서에서 주요 결정사항을 찾아줘",
  },
  {
    scope: "all",
    label: "모든 팀",
    description:
      "선택한 기간 동안 가입한 모든 팀의 접근 가능한 채널을 통합 검색합니다. 기간은 최대 31일이며 전체 대화를 그대로 AI에 보내지 않습니다.",
    invitation: "가입한 모든 팀에 대해 질문해 보세요.",
    suggestions: [
      "오늘 모든 팀의 주요 내용을 정리해줘",
      "이번 주 모든 팀의 결정사항과 할 일을 알려줘",
      "모든 팀의 미해결 질문을 찾아줘",
    ],
    phrase: ["가입한 모든 팀", "all joined teams"],
    documentQuestion: "모든 팀의 첨부 문서에서 관련 내용을 찾아줘",
  },
];

const directScopes: readonly ScopeTexts[] = [
  {
    scope: "channel",
    label: "현재 DM",
    description:
      "선택한 기간의 현재 1:1 또는 그룹 DM만 검색합니다. 다른 DM이나 채널은 포함하지 않으며 기간은 최대 366일입니다.",
    invitation: "현재 DM에 대해 질문해 보세요.",
    suggestions: [
      "오늘 이 DM의 주요 내용을 정리해줘",
      "이번 주 이 DM의 결정사항과 할 일을 알려줘",
      "이 DM의 미해결 질문을 찾아줘",
    ],
    phrase: ["현재 DM", "this DM"],
    documentQuestion: "이 DM에 첨부된 문서들의 핵심 내용을 요약해줘",
  },
  {
    scope: "direct_all",
    label: "모든 DM",
    description:
      "선택한 기간 동안 내가 현재 참여 중인 1:1·그룹 DM만 통합 검색합니다. 일반 채널은 포함하지 않으며 기간은 최대 31일입니다.",
    invitation: "내가 참여 중인 모든 DM에 대해 질문해 보세요.",
    suggestions: [
      "오늘 모든 DM의 주요 내용을 정리해줘",
      "이번 주 모든 DM의 결정사항과 할 일을 알려줘",
      "모든 DM의 미해결 질문을 찾아줘",
    ],
    phrase: ["내가 참여 중인 모든 DM", "all DMs you participate in"],
    documentQuestion: "내가 참여 중인 모든 DM의 첨부 문서에서 핵심 내용을 요약해줘",
  },
];

/** The scopes that a kind of conversation offers, the narrowest first. */
export function listScopes(kind: ConversationType): readonly ScopeTexts[] {
  // Any kind other than "direct" gets the channel table.
  return kind === "direct" ? directScopes : channelScopes;
}
