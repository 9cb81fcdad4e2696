/*
 * Holds the script of the tour as plain data: five chapters of three steps, in the order in which
 * they are played. The film's length, the chapter buttons and the captions come from this list; at
 * 420 frames a chapter, five make 2100. The position in the list carries meaning elsewhere:
 * `scene.ts` treats chapter 0 as the opening and chapter 1 as the one that widens the scope, and
 * `tour-core.ts` sets up the panel by chapter and step number. Moving an entry means changing
 * those numbers, too.
 */
import type { BilingualText } from "../../../language/texts";

/**
 * One of a chapter's three stops, 100 frames long. The guide card takes its texts from here, the
 * camera its height, and the panel the control to put in a frame.
 */
interface GuideStep {
  /**
   * Heading of the guide card, which first appears at frame 75 of the chapter.
   */
  readonly title: BilingualText;
  /**
   * Has to fit the state that `createTourCore` builds for the same chapter and step, as the panel
   * beside the card shows that state.
   */
  readonly text: BilingualText;
  /** How far the camera moves down the stage for it. */
  readonly cameraY: number;
  /** What it is about, in the panel. */
  readonly focus: string;
}

/**
 * Fills 420 frames: the first 72 or so for the callout, 75 to 374 for the steps, and the rest for
 * the camera's way back to the full view.
 */
interface TourChapter {
  /**
   * The English text is also the React key of the chapter's button, so no two chapters may share
   * it.
   */
  readonly label: BilingualText;
  /**
   * Shown in the callout at the chapter's start, and below the player for as long as the chapter
   * lasts.
   */
  readonly caption: BilingualText;
  /**
   * A tuple, since the number three is built into the rest: `cameraFrames` has nine stops, three
   * for rest and two for each step, `lastStep` is 2, and the guide card counts up to 3. A fourth
   * step would need all of them changed.
   */
  readonly steps: readonly [GuideStep, GuideStep, GuideStep];
}

/**
 * Shared by the three steps on documents, which differ in their texts alone. With one selector and
 * one height, the frame and the camera stay put. What changes in the panel is the mode that
 * `createTourCore` picks by step: 0 is `messages`, 1 is `automatic`, 2 is `selected`.
 */
const documentModes = { cameraY: -225, focus: ".ai-assistant-document-modes" };

/** What the tour teaches. */
export const aiTourChapters: readonly TourChapter[] = [
  {
    label: ["패널 열기", "Open AI"],
    caption: [
      "화면 위쪽의 AI 버튼이나 Ctrl+Alt+A로 시작합니다.",
      "Start with the AI button at the top, or with Ctrl+Alt+A.",
    ],
    steps: [
      {
        title: ["AI 버튼 누르기", "Press the AI button"],
        text: [
          "화면 위쪽의 AI 버튼을 누르면 대화 옆에 도우미가 열립니다.",
          "The AI button at the top opens the assistant beside the conversation.",
        ],
        cameraY: 0,
        focus: ".side-panel-header",
      },
      {
        title: ["단축키로 열고 닫기", "Open and close it by key"],
        text: [
          "Ctrl+Alt+A를 누르면 열리고, 다시 누르면 닫힙니다.",
          "Ctrl+Alt+A opens the assistant, and closes it again.",
        ],
        cameraY: 0,
        focus: ".side-panel-header",
      },
      {
        title: ["바로 질문하기", "Ask right away"],
        text: [
          "궁금한 것을 입력하고 Enter를 누르면 답변을 만들기 시작합니다.",
          "Type what you want to know and press Enter.",
        ],
        cameraY: -420,
        focus: ".ai-assistant-composer",
      },
    ],
  },
  {
    label: ["범위 설정", "Set scope"],
    caption: [
      "질문하기 전에 채널, 팀, 모든 팀 가운데 범위를 고르고 기간을 정합니다.",
      "Before you ask, choose the channel, the team or all teams, and a period.",
    ],
    steps: [
      {
        title: ["대화 범위 고르기", "Choose the scope"],
        text: [
          "현재 채널에서 현재 팀, 가입한 모든 팀까지 답을 찾을 곳을 넓힐 수 있습니다.",
          "Look for answers in this channel, in this team or in all your teams.",
        ],
        cameraY: -45,
        focus: ".ai-assistant-scope",
      },
      {
        title: ["조회 기간 정하기", "Choose the period"],
        text: [
          "질문에 적힌 날짜를 자동으로 읽거나, 기간을 직접 정합니다.",
          "Have the dates read from your question, or set the period yourself.",
        ],
        cameraY: -90,
        focus: ".ai-assistant-range",
      },
      {
        title: ["설정 확인하기", "Check the settings"],
        text: [
          "접어 두어도 범위, 기간, 근거가 한 줄로 보이고 다음 질문부터 적용됩니다.",
          "One line always shows scope, period and sources. Changes count from the next question on.",
        ],
        cameraY: -45,
        focus: ".ai-assistant-context-settings",
      },
    ],
  },
  {
    label: ["질문·원문", "Ask & verify"],
    caption: [
      "질문한 뒤 답변의 항목마다 원문을 열어 확인합니다.",
      "Ask, then open the sources behind each point of the answer.",
    ],
    steps: [
      {
        title: ["구체적으로 질문하기", "Ask precisely"],
        text: [
          "기간과 알고 싶은 것을 함께 적으면 답변이 정확해집니다.",
          "Answers are better when you name a time and what you need.",
        ],
        cameraY: -420,
        focus: ".ai-assistant-composer",
      },
      {
        title: ["답변 읽기", "Read the answer"],
        text: [
          "대화에서 찾은 내용을 항목별로 정리해 보여 줍니다.",
          "It sums up point by point what the conversation says.",
        ],
        cameraY: -135,
        focus: ".ai-answer-card",
      },
      {
        title: ["원문으로 확인하기", "Check the sources"],
        text: [
          "항목 끝의 번호를 누르면 근거가 된 메시지가 대화에서 열립니다.",
          "The number after a point opens the message that it comes from.",
        ],
        cameraY: -210,
        focus: ".ai-answer-card",
      },
    ],
  },
  {
    label: ["문서 분석", "Analyze files"],
    caption: [
      "관련 문서를 자동으로 찾거나 직접 고른 파일로 첨부 문서를 분석합니다.",
      "Have related documents found for you, or pick the files yourself.",
    ],
    steps: [
      {
        title: ["메시지만 사용", "Messages only"],
        text: [
          "첨부 파일은 읽지 않고 대화만으로 답합니다.",
          "Answers from the conversation alone, without reading files.",
        ],
        ...documentModes,
      },
      {
        title: ["관련 문서 자동 검색", "Find related documents"],
        text: [
          "질문과 관련된 첨부 문서를 찾아 대화와 함께 읽습니다.",
          "Finds attached documents on your question and reads them, too.",
        ],
        ...documentModes,
      },
      {
        title: ["파일 직접 선택", "Pick the files"],
        text: [
          "파일을 검색해 분석할 문서를 최대 10개까지 고릅니다.",
          "Search for files and pick up to 10 documents.",
        ],
        ...documentModes,
      },
    ],
  },
  {
    label: ["기록 확인", "History"],
    caption: [
      "기록 탭에서 이전 질문을 찾아 답변으로 돌아갑니다.",
      "Find an earlier question in the history and go back to its answer.",
    ],
    steps: [
      {
        title: ["기록 탭 열기", "Open the history"],
        text: [
          "대화 탭에는 오늘의 질문이, 기록 탭에는 지난 질문까지 모두 있습니다.",
          "The first tab has the questions of today, the history has all of them.",
        ],
        cameraY: -35,
        focus: '[role="tablist"]',
      },
      {
        title: ["이전 질문 찾기", "Find an earlier question"],
        text: [
          "이 대화에서 물었던 질문이 최신순으로 모여 있습니다.",
          "All that you have asked about this conversation, newest first.",
        ],
        cameraY: -105,
        focus: ".ai-assistant-history",
      },
      {
        title: ["답변 다시 보기", "See the answer again"],
        text: [
          "질문을 누르면 답변과 원문 번호가 그대로 펼쳐집니다.",
          "Press a question to see its answer and sources as they were.",
        ],
        cameraY: -175,
        focus: ".ai-assistant-history",
      },
    ],
  },
];
