interface GuideStep {
  readonly title: string;
  readonly text: string;
  /** How far the camera moves down the stage for it. */
  readonly cameraY: number;
  /** What it is about, in the panel. */
  readonly focus: string;
}

interface TourChapter {
  readonly label: readonly [korean: string, english: string];
  readonly caption: string;
  readonly steps: readonly [GuideStep, GuideStep, GuideStep];
}

const documentModes = { cameraY: -225, focus: ".ai-assistant-document-modes" };

/** What the tour teaches. Only its chapters' names are read outside of the stage, where everything is Korean. */
export const aiTourChapters: readonly TourChapter[] = [
  {
    label: ["패널 열기", "Open AI"],
    caption: "화면 위쪽의 AI 버튼이나 Ctrl+Alt+A로 시작합니다.",
    steps: [
      {
        title: "AI 버튼 누르기",
        text: "화면 위쪽의 AI 버튼을 누르면 대화 옆에 도우미가 열립니다.",
        cameraY: 0,
        focus: ".side-panel-header",
      },
      {
        title: "단축키로 열고 닫기",
        text: "Ctrl+Alt+A를 누르면 열리고, 다시 누르면 닫힙니다.",
        cameraY: 0,
        focus: ".side-panel-header",
      },
      {
        title: "바로 질문하기",
        text: "궁금한 것을 입력하고 Enter를 누르면 답변을 만들기 시작합니다.",
        cameraY: -420,
        focus: ".ai-assistant-composer",
      },
    ],
  },
  {
    label: ["범위 설정", "Set scope"],
    caption: "질문하기 전에 채널, 팀, 모든 팀 가운데 범위를 고르고 기간을 정합니다.",
    steps: [
      {
        title: "대화 범위 고르기",
        text: "현재 채널에서 현재 팀, 가입한 모든 팀까지 답을 찾을 곳을 넓힐 수 있습니다.",
        cameraY: -45,
        focus: ".ai-assistant-scope",
      },
      {
        title: "조회 기간 정하기",
        text: "질문에 적힌 날짜를 자동으로 읽거나, 기간을 직접 정합니다.",
        cameraY: -90,
        focus: ".ai-assistant-range",
      },
      {
        title: "설정 확인하기",
        text: "접어 두어도 범위, 기간, 근거가 한 줄로 보이고 다음 질문부터 적용됩니다.",
        cameraY: -45,
        focus: ".ai-assistant-context-settings",
      },
    ],
  },
  {
    label: ["질문·원문", "Ask & verify"],
    caption: "질문한 뒤 답변의 항목마다 원문을 열어 확인합니다.",
    steps: [
      {
        title: "구체적으로 질문하기",
        text: "기간과 알고 싶은 것을 함께 적으면 답변이 정확해집니다.",
        cameraY: -420,
        focus: ".ai-assistant-composer",
      },
      {
        title: "답변 읽기",
        text: "대화에서 찾은 내용을 항목별로 정리해 보여 줍니다.",
        cameraY: -135,
        focus: ".ai-answer-card",
      },
      {
        title: "원문으로 확인하기",
        text: "항목 끝의 번호를 누르면 근거가 된 메시지가 대화에서 열립니다.",
        cameraY: -210,
        focus: ".ai-answer-card",
      },
    ],
  },
  {
    label: ["문서 분석", "Analyze files"],
    caption: "관련 문서를 자동으로 찾거나 직접 고른 파일로 첨부 문서를 분석합니다.",
    steps: [
      {
        title: "메시지만 사용",
        text: "첨부 파일은 읽지 않고 대화만으로 답합니다.",
        ...documentModes,
      },
      {
        title: "관련 문서 자동 검색",
        text: "질문과 관련된 첨부 문서를 찾아 대화와 함께 읽습니다.",
        ...documentModes,
      },
      {
        title: "파일 직접 선택",
        text: "파일을 검색해 분석할 문서를 최대 10개까지 고릅니다.",
        ...documentModes,
      },
    ],
  },
  {
    label: ["기록 확인", "History"],
    caption: "기록 탭에서 이전 질문을 찾아 답변으로 돌아갑니다.",
    steps: [
      {
        title: "기록 탭 열기",
        text: "대화 탭에는 오늘의 질문이, 기록 탭에는 지난 질문까지 모두 있습니다.",
        cameraY: -35,
        focus: '[role="tablist"]',
      },
      {
        title: "이전 질문 찾기",
        text: "이 대화에서 물었던 질문이 최신순으로 모여 있습니다.",
        cameraY: -105,
        focus: ".ai-assistant-history",
      },
      {
        title: "답변 다시 보기",
        text: "질문을 누르면 답변과 원문 번호가 그대로 펼쳐집니다.",
        cameraY: -175,
        focus: ".ai-assistant-history",
      },
    ],
  },
];
