/*
 * Holds the guide's text as data, in Korean and English, for ManualSections to draw. Each constant
 * is one section, and the two arrays at the end put the same objects into two orders, one for the
 * contents and one for reading. A new section has to go into both: missing from the first it has
 * no entry, missing from the second its entry leads to no element. Limits and names of controls
 * are written out as prose, so they do not follow when the assistant itself changes.
 */
import type { BilingualText } from "../../language/texts";
import type { IconName } from "../../ui/Icon";
import type { ManualPreview } from "./AiManualScreenPreview";

/**
 * One shape for both cards and terms. A prompt is drawn in cards alone; given to a term, it would
 * not appear.
 */
interface ManualEntry {
  /**
   * Its English half is the React key, so two entries of one list need different English titles.
   */
  readonly title: BilingualText;
  /**
   * In the recipes this names the settings to use with the prompt; elsewhere it is an explanation.
   */
  readonly text: BilingualText;
  /** A question to try. */
  readonly prompt?: BilingualText;
}

/**
 * Title and lead are always there, the optional parts are drawn when present. Several may be
 * combined, as in the documents section with its preview, cards and note.
 */
interface ManualSection {
  /**
   * Becomes the id of the element in the page and the target of the contents, so it must be unique
   * in the document and not just in this list.
   */
  readonly id: string;
  /** How the contents call it. */
  readonly short: BilingualText;
  /**
   * Stands beside the heading and need not be unique: two sections use the clock.
   */
  readonly icon: IconName;
  /**
   * The full heading; the contents use the shorter name above.
   */
  readonly title: BilingualText;
  /**
   * One introductory paragraph under the heading, before the preview and the lists.
   */
  readonly lead: BilingualText;
  /**
   * Selects a drawing by its kind. The type limits it to kinds that AiManualScreenPreview can
   * draw.
   */
  readonly preview?: ManualPreview;
  /**
   * Drawn as a list of boxes, each with a heading, an optional quoted prompt and a text.
   */
  readonly cards?: readonly ManualEntry[];
  /**
   * Drawn as a definition list, with the title as the term and the text as its meaning.
   */
  readonly terms?: readonly ManualEntry[];
  /**
   * Single sentences with a check mark. They have no title, so the English sentence itself is the
   * key.
   */
  readonly facts?: readonly BilingualText[];
  /**
   * Drawn last in the section, as a callout.
   */
  readonly note?: BilingualText;
}

/**
 * Short on purpose of layout: the tour, the steps and the example come from FirstSteps, which
 * ManualSections adds on finding this id.
 */
const start: ManualSection = {
  id: "ai-manual-start",
  short: ["화면으로 배우기", "Interactive tour"],
  icon: "send",
  title: ["1분 만에 화면으로 배우기", "Learn it on screen in one minute"],
  lead: [
    "표시된 곳을 따라 패널을 열고, 질문하고, 원문을 확인하는 과정을 살펴보세요.",
    "Follow the marked controls to open the panel, ask a question and check its sources.",
  ],
};

/**
 * Each card gives a question to type and, in its text, the scope, period and document setting to
 * go with it. The two languages differ in the period: where the Korean says 지난주 or 이번 주, the
 * English names the setting "Last 7 days". The context section tells that dates are read from a
 * question when written in Korean.
 */
const recipes: ManualSection = {
  id: "ai-manual-recipes",
  short: ["활용 예시", "Use cases"],
  icon: "sparkles",
  title: ["업무에 바로 쓰는 질문", "Questions for everyday work"],
  lead: [
    "그대로 입력하거나 상황에 맞게 고쳐 쓰세요. 기간과 원하는 결과를 함께 적을수록 좋습니다.",
    "Use them as they are or adapt them. Say what period you mean and what you want to get.",
  ],
  preview: "recipes",
  cards: [
    {
      title: ["휴가 뒤 따라잡기", "Catch up after time off"],
      prompt: [
        "지난주 이 채널의 결정사항과 할 일을 알려줘",
        "Show the decisions and action items of this channel",
      ],
      text: ["현재 채널 · 지난주 · 메시지만 사용", "Current channel · Last 7 days · Messages only"],
    },
    {
      title: ["주간 보고 준비", "Prepare the weekly report"],
      prompt: ["이번 주 팀의 주요 내용을 정리해줘", "Summarize this week's highlights of the team"],
      text: ["현재 팀 · 이번 주 · 관련 문서 자동 검색", "Current team · Last 7 days · Auto document search"],
    },
    {
      title: ["놓친 질문 찾기", "Find what nobody answered"],
      prompt: ["최근 7일 동안 답이 없는 미해결 질문을 찾아줘", "Find unresolved questions across all teams"],
      text: ["모든 팀 · 최근 7일 · 메시지만 사용", "All teams · Last 7 days · Messages only"],
    },
    {
      title: ["긴 문서에서 답 찾기", "Find the answer in a long document"],
      prompt: ["이 문서에서 일정과 담당자를 찾아줘", "Find the schedule and the owners in this document"],
      text: [
        "현재 채널 · 최근 30일 · 파일 직접 선택",
        "Current channel · Last 30 days · Select files directly",
      ],
    },
  ],
};

/**
 * The wider the scope, the shorter the longest period: 366 days for one conversation, 93 for the
 * channels of a team, 31 for all DMs or all teams. The second card covers two cases, since the
 * middle choice means the team in a channel and all DMs in a DM. The picture repeats the 366 days
 * and the 30 days of the default.
 */
const context: ManualSection = {
  id: "ai-manual-context",
  short: ["범위와 기간", "Scope and period"],
  icon: "filter",
  title: ["어디서, 언제의 내용을 찾을지 정하기", "Choose where and when to look"],
  lead: [
    "패널 위쪽의 설정 줄을 누르면 바꿀 수 있습니다. 바꾼 설정은 다음 질문부터 적용됩니다.",
    "Press the settings line at the top of the panel to change them. They apply to your next question.",
  ],
  preview: "context",
  cards: [
    {
      title: ["현재 채널 또는 DM", "Current channel or DM"],
      text: [
        "지금 열려 있는 대화에서만 찾습니다. 최대 366일까지 조회합니다.",
        "Looks in the open conversation alone, up to 366 days.",
      ],
    },
    {
      title: ["현재 팀 또는 모든 DM", "Current team or all DMs"],
      text: [
        "채널에서는 현재 팀의 채널을 최대 93일, DM에서는 참여 중인 모든 DM을 최대 31일 조회합니다.",
        "From a channel, the channels of the current team up to 93 days; from a DM, all your DMs up to 31 days.",
      ],
    },
    {
      title: ["모든 팀", "All teams"],
      text: [
        "가입한 모든 팀에서 내가 볼 수 있는 채널을 최대 31일 조회합니다.",
        "Looks in the channels you can access in every team you joined, up to 31 days.",
      ],
    },
    {
      title: ["조회 기간", "Period"],
      text: [
        "‘어제’, ‘지난주’, ‘7월’처럼 질문에 적은 날짜를 읽습니다. 날짜가 없으면 최근 30일이며 직접 정할 수도 있습니다.",
        "Dates written in Korean, such as 지난주 (last week), are read from the question. Without one the last 30 days count, or the period that you choose.",
      ],
    },
  ],
};

/**
 * The cards go from no files, through files found by the assistant, to at most 10 files picked by
 * hand. The note adds connected drives and mailboxes, which are searched as well unless they are
 * unticked.
 */
const documents: ManualSection = {
  id: "ai-manual-documents",
  short: ["문서 검색", "Documents"],
  icon: "file-text",
  title: ["첨부 문서까지 근거로 쓰기", "Let answers rest on documents, too"],
  lead: [
    "설정의 ‘첨부 문서 검색’에서 답변이 참고할 자료를 고릅니다.",
    "Choose what an answer may rest on under “Attached document search” in the settings.",
  ],
  preview: "documents",
  cards: [
    {
      title: ["메시지만 사용", "Messages only"],
      text: [
        "첨부 파일을 읽지 않고 대화만으로 답합니다.",
        "Answers from the conversations, without any file.",
      ],
    },
    {
      title: ["관련 문서 자동 검색", "Auto document search"],
      text: [
        "질문과 관련된 PDF·Office·텍스트 문서를 범위 안에서 찾아 함께 읽습니다.",
        "Finds related PDF, Office and text documents within the scope and reads them, too.",
      ],
    },
    {
      title: ["파일 직접 선택", "Select files directly"],
      text: [
        "파일 이름이나 내용으로 검색해 최대 10개까지 고릅니다.",
        "Search by file name or content and pick up to 10 files.",
      ],
    },
  ],
  note: [
    "연결된 앱에 등록한 드라이브와 메일도 함께 찾습니다. 이번 질문에서 빼려면 같은 곳에서 선택을 해제하세요.",
    "Drives and mailboxes of your connected apps are searched as well. Untick them in the same place to leave them out.",
  ],
};

/**
 * The cards follow the day from the morning briefing to the recap, whose open work returns in the
 * next briefing. The card on refreshing keeps two things apart: items and events are gathered
 * again, but a new AI summary takes a separate press.
 */
const today: ManualSection = {
  id: "ai-manual-today",
  short: ["오늘", "Today"],
  icon: "clock",
  title: ["하루를 시작하고 마무리하기", "Begin and end the day"],
  lead: [
    "패널 위쪽의 ‘오늘’에서 확인할 일과 일정을 한곳에 모아 봅니다.",
    "“Today” at the top of the panel gathers what awaits you and your events.",
  ],
  preview: "today",
  cards: [
    {
      title: ["오늘 브리핑", "Today briefing"],
      text: [
        "대화와 메일에서 확인할 일을 중요한 순서로 정리합니다. 항목마다 원문을 열고 완료로 표시할 수 있습니다.",
        "Orders what awaits you in conversations and mail by importance. Open the source of each item, or mark it done.",
      ],
    },
    {
      title: ["앞으로 24시간 일정", "Next 24 hours"],
      text: [
        "연결한 Google·Microsoft 캘린더의 일정을 보고, 회의 자료를 준비합니다.",
        "Shows the events of your connected Google and Microsoft calendars, and prepares your meetings.",
      ],
    },
    {
      title: ["새로고침", "Refresh"],
      text: [
        "확인할 항목과 일정을 다시 모읍니다. AI 요약은 ‘다시 생성’을 눌러야 새로 만듭니다.",
        "Gathers items and events again. A new AI summary is made only when you press “Create again”.",
      ],
    },
    {
      title: ["데일리 리캡", "Daily recap"],
      text: [
        "오늘의 진행, 결정, 남은 일을 돌아봅니다. 남은 일은 다음 브리핑에 이어집니다.",
        "Reviews today's progress, decisions and open work, which the next briefing takes up again.",
      ],
    },
  ],
};

/**
 * Uses terms and not cards, so the tools appear as names with their meanings. The lead says that
 * the conversation tab shows today's questions alone; older ones are found under the history,
 * which goes back 50 questions.
 */
const tools: ManualSection = {
  id: "ai-manual-tools",
  short: ["기록과 도구", "History and tools"],
  icon: "clock",
  title: ["기록을 다시 보고 도구 관리하기", "Return to answers and manage the tools"],
  lead: [
    "대화 탭에는 오늘의 질문만 보입니다. 그 밖의 도구는 ‘오늘’과 AI 관리 메뉴에 있습니다.",
    "The conversation tab shows today's questions alone. The other tools are under “Today” and in the AI management menu.",
  ],
  preview: "tools",
  terms: [
    {
      title: ["기록", "History"],
      text: [
        "이 대화에서 물었던 최근 질문 50개와 답변을 다시 보거나 삭제합니다.",
        "Read or delete the latest 50 questions about this conversation, with their answers.",
      ],
    },
    {
      title: ["예약 작업", "Schedules"],
      text: [
        "브리핑, 데일리 리캡, 주간·월간 보고를 정한 시각에 자동으로 만듭니다.",
        "Have briefings, daily recaps, weekly and monthly reports made at the times you set.",
      ],
    },
    {
      title: ["연결된 앱", "Connected apps"],
      text: [
        "캘린더, 드라이브, 메일을 연결하고 동기화할 폴더를 고릅니다.",
        "Connect calendars, drives and mail, and choose the folders to synchronize.",
      ],
    },
    {
      title: ["메모리 관리", "Memory"],
      text: [
        "내 역할이나 선호처럼 답변에 참고할 내용을 저장합니다. 관리자도 내용을 볼 수 없습니다.",
        "Keep what answers should consider, such as your role and preferences. Not even administrators can read it.",
      ],
    },
  ],
};

/**
 * Plain facts without picture or cards. They are promises to the reader about access, about what
 * is sent to the AI provider and about sources, so a change in how the assistant treats data has
 * to be reflected here in both languages. This section comes last in both orders.
 */
const safety: ManualSection = {
  id: "ai-manual-safety",
  short: ["권한과 데이터", "Access and data"],
  icon: "shield",
  title: ["안심하고 쓰기 위해 알아 둘 것", "What happens to your data"],
  lead: [
    "도우미가 무엇을 읽고 무엇을 보내는지 확인하세요.",
    "Know what the assistant reads and what it sends.",
  ],
  facts: [
    [
      "내가 볼 수 있는 대화와 문서만 사용합니다. 권한이 없는 내용은 답변에 나오지 않습니다.",
      "Only conversations and documents that you can access are used. Nothing else appears in an answer.",
    ],
    [
      "대화 전체가 아니라 질문과 관련된 부분만 관리자가 설정한 AI 제공자로 전송됩니다.",
      "Not whole conversations but only the parts related to your question go to the AI provider that your administrator set.",
    ],
    [
      "답변의 번호나 원문 버튼을 누르면 근거가 된 메시지와 문서가 열립니다.",
      "The numbers and source buttons of an answer open the messages and documents that it rests on.",
    ],
    [
      "AI는 틀릴 수 있습니다. 중요한 결정을 하기 전에는 원문을 확인하세요.",
      "The AI can be wrong. Check the sources before you make an important decision.",
    ],
  ],
};

/** In the order of the contents. */
export const manualContents = [start, context, documents, today, tools, recipes, safety];

/** In the order of reading: what one can do with it comes before how it is set. */
export const manualSections = [start, recipes, context, documents, today, tools, safety];
