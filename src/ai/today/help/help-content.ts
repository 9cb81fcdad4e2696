/*
 * Holds the words of the guide to the day's view as plain data, with the types that shape them.
 * TodayHelp walks the sections in array order, numbers them, and draws whichever optional parts
 * are present. Each text is a pair with Korean first and English second, and both halves have to
 * be edited together to keep saying the same. The English half also identifies an entry among its
 * siblings when React renders the lists.
 */
import type { BilingualText as Text } from "../../../language/texts";
import type { IconName } from "../../../ui/Icon";

/**
 * One tile in a section's grid, drawn as icon, name, purpose and tag. All four are required,
 * because TodayHelp draws them without checking.
 */
interface Card {
  readonly icon: IconName;
  /**
   * Its English half is the tile's React key, so two cards of one section cannot share an English
   * name, even if their Korean names differ.
   */
  readonly name: Text;
  readonly purpose: Text;
  /**
   * A short label under the purpose that says what the feature needs or how it works, such as
   * "Calendar required" on the tile for the next 24 hours.
   */
  readonly tag: Text;
}

/**
 * One numbered chapter of the guide. The order of the properties in an object has no effect on the
 * page: cards come first, then limits, lists, warning and notes. A part that should be absent is
 * left out altogether, since an empty array of cards or limits would still draw its empty
 * container.
 */
interface HelpSection {
  /**
   * Serves as React key and, behind a prefix made by TodayHelp, as the id of the section's element
   * and of its entry in the contents. It has to be unique among the sections and is not
   * translated.
   */
  readonly id: string;
  /** How the contents call it. */
  readonly short: Text;
  /**
   * The full heading, drawn after the section's number. It can be longer than the name in the
   * contents: the first section is "Overview" there and "What is in Today?" here. The number is
   * the array index plus one, so it does not belong in the text.
   */
  readonly title: Text;
  /**
   * The paragraph right under the heading; required, so each section opens with at least one
   * sentence before its optional parts.
   */
  readonly lead: Text;
  readonly cards?: readonly Card[];
  /** Lists under a heading each; steps are numbered. */
  readonly lists?: readonly {
    /**
     * The heading above the list. Its English half is the key among the lists of the same section,
     * so it may be repeated in another section but not within one.
     */
    readonly title: Text;
    /**
     * One line each, keyed by the English half; the same English sentence twice in one list would
     * give React duplicate keys.
     */
    readonly items: readonly Text[];
    /**
     * Set where the sequence carries meaning, as in the ranking of inbox items or the four steps
     * of meeting preparation. Left out, the list gets bullets. The numbers come from the ordered
     * list element, so the items do not contain them.
     */
    readonly isOrder?: boolean;
  }[];
  /**
   * Figures with what they count, drawn as a description list with the label as term and the value
   * as its description. The label is the key, as values repeat: "100" stands in three of the
   * entries. The English label reads on from its value, as in "100" and "recent notifications".
   */
  readonly limits?: readonly { readonly value: Text; readonly label: Text }[];
  /**
   * Closing remarks, one paragraph each, drawn after everything else in the section, the warning
   * included.
   */
  readonly notes?: readonly Text[];
  /**
   * A single text in a warning callout, between the lists and the notes. The meeting section uses
   * it to say that channels and DMs that were not picked are left out.
   */
  readonly warning?: Text;
}

/**
 * The array order is both the reading order and the numbering, so moving or inserting a section
 * renumbers those after it. Figures are written out in the sentences, not taken from constants:
 * the 20 channels of a meeting, the 50 of a recap and the 90 days of history have to be changed
 * here by hand, in both languages. The span of 24 hours recurs in several sections and is also the
 * reach that LaterEvent and applyChange work with, so a new span means going through all of these
 * texts.
 */
export const helpSections: readonly HelpSection[] = [
  {
    id: "overview",
    short: ["전체 구조", "Overview"],
    title: ["오늘에는 무엇이 있나요?", "What is in Today?"],
    lead: [
      "준비, 회고, 자동 실행을 한곳에 모았습니다. 관리자가 끈 기능은 보이지 않습니다.",
      "Today gathers preparation, review and automation. Features that your administrator switched off are not shown.",
    ],
    cards: [
      {
        icon: "sparkles",
        name: ["오늘 브리핑", "Today briefing"],
        purpose: [
          "대화, 메일, 다가오는 일정에서 다음에 할 일을 정리합니다.",
          "The next actions from conversations, mail and upcoming events.",
        ],
        tag: ["AI 요약 + 개인 확인함", "AI summary and personal inbox"],
      },
      {
        icon: "clock",
        name: ["24시간 일정", "Next 24 hours"],
        purpose: [
          "연결한 Google·Microsoft 캘린더의 일정을 보여 줍니다.",
          "The events of your connected Google and Microsoft calendars.",
        ],
        tag: ["캘린더 연결 필요", "Calendar required"],
      },
      {
        icon: "file-text",
        name: ["회의 준비", "Meeting prep"],
        purpose: [
          "직접 고른 채널에서 회의 자료를 만듭니다.",
          "A briefing for a meeting, from the channels you select.",
        ],
        tag: ["언어 모델 호출", "Calls the language model"],
      },
      {
        icon: "double-check",
        name: ["데일리 리캡", "Daily recap"],
        purpose: [
          "오늘의 진행, 결정, 남은 일을 돌아봅니다.",
          "A review of today’s progress, decisions and open work.",
        ],
        tag: ["백그라운드 언어 모델 작업", "Background language-model job"],
      },
    ],
    notes: [
      [
        "‘오늘’은 자정부터 세지 않습니다. 이전의 읽지 않은 알림, 저장한 메시지, 끝나지 않은 일도 포함하며 캘린더는 지금부터 24시간을 봅니다.",
        "“Today” is not counted from midnight: older unread, saved and unfinished items count, and the calendar always shows the next 24 hours.",
      ],
    ],
  },
  {
    id: "briefing",
    short: ["오늘 브리핑", "Briefing"],
    title: ["오늘 브리핑과 업무 확인함", "Today briefing and work inbox"],
    lead: [
      "AI가 최근 24시간의 채널·DM·개인 메일과 앞으로 24시간의 일정을 중요한 순서로 정리합니다. 오늘 만든 결과는 다시 생성할 때까지 그대로 보여 줍니다.",
      "The AI orders the last 24 hours of channels, DMs and personal mail and the next 24 hours of events. Today’s stored result is shown until you create it again.",
    ],
    lists: [
      {
        title: ["확인함에 모이는 것", "What is collected"],
        items: [
          ["참여 중인 채널과 DM의 읽지 않은 알림", "Unread notifications of your channels and DMs"],
          ["중요·긴급 알림과 리마인더", "Important and urgent notifications, and reminders"],
          ["나중에 보려고 저장한 메시지", "Messages saved for later"],
          [
            "최근 리캡의 남은 할 일, 질문, 위험 요소",
            "Open actions, questions and risks of the latest recap",
          ],
          ["연결한 캘린더의 앞으로 24시간 일정", "The next 24 hours of your connected calendars"],
        ],
      },
      {
        title: ["표시 순서", "Their order"],
        isOrder: true,
        items: [
          ["리마인더", "Reminders"],
          ["중요 메시지", "Important messages"],
          ["할 일, 질문, 위험 요소", "Actions, then questions, then risks"],
          ["일반 읽지 않은 알림, 저장한 메시지", "Plain unread notifications, then saved messages"],
        ],
      },
      {
        title: ["항목으로 할 수 있는 일", "What you can do with an item"],
        items: [
          ["원문 열기, 완료와 완료 취소, 숨기기", "Open the source, complete and reopen, hide"],
          [
            "전체·할 일·긴급·위험으로 걸러 보기. 한 항목이 여러 분류에 나올 수 있습니다.",
            "Filter by All, To do, Urgent and Risk; one item can appear under several.",
          ],
          ["완료와 숨기기는 나에게만 적용됩니다.", "Completing and hiding apply to you alone."],
        ],
      },
    ],
    notes: [
      [
        "같은 종류에서는 긴급, 중요, 일반 순이며 최신 항목이 먼저 나옵니다. 완료한 항목은 아래로 내려가 한 줄로 접히고, 펼치면 완료 시각이 보입니다.",
        "Within one kind, urgent comes first, then important, then standard, the newest first. Completed items move down and collapse to one line; expand them to see when they were completed.",
      ],
      [
        "확인함은 대화의 질문 범위(채널, 팀, 모든 팀)와 관계없이 내가 볼 수 있는 모든 것을 사용합니다.",
        "The inbox ignores the scope of your questions (channel, team, all teams) and always uses everything you can access.",
      ],
    ],
  },
  {
    id: "calendar",
    short: ["24시간 일정", "Calendar"],
    title: ["앞으로 24시간 일정", "The next 24 hours"],
    lead: [
      "지금부터 24시간 안에 있는 연결된 캘린더의 일정을 보여 줍니다.",
      "Shows the events of your connected calendars within 24 hours from now.",
    ],
    lists: [
      {
        title: ["읽기 권한", "With read access"],
        items: [
          ["일정 보기", "View events"],
          ["Google Calendar나 Outlook에서 열기", "Open them in Google Calendar or Outlook"],
          ["캘린더 연결과 해제", "Connect and disconnect calendars"],
        ],
      },
      {
        title: ["쓰기 권한", "With write access"],
        items: [
          ["미리 본 뒤 일정 만들기, 변경, 삭제", "Preview, then create, change or delete events"],
          ["참석자에게 알릴지 선택", "Choose whether attendees are notified"],
        ],
      },
    ],
    notes: [
      [
        "캘린더가 없어도 대화 기반 브리핑은 쓸 수 있습니다. 새로고침하면 캘린더 정보도 새로 가져옵니다.",
        "Without a calendar the conversation briefing still works. Refreshing also renews the calendar data.",
      ],
    ],
  },
  {
    id: "meeting",
    short: ["회의 준비", "Meeting prep"],
    title: ["회의 준비", "Meeting preparation"],
    lead: [
      "일정을 고르고, 근거로 쓸 채널을 직접 선택합니다.",
      "Pick an event, then explicitly pick the source channels.",
    ],
    lists: [
      {
        title: ["진행 순서", "How it goes"],
        isOrder: true,
        items: [
          ["일정 선택", "Choose the event"],
          ["채널을 20개까지 선택", "Select up to 20 channels"],
          ["목적, 기대 결과, 맥락, 안건 생성", "Generate purpose, outcomes, context and agenda"],
          ["원문 확인", "Verify the sources"],
        ],
      },
    ],
    warning: [
      "선택하지 않은 채널과 DM은 분석하지 않습니다. 결과의 모든 내용은 확인할 수 있는 원문 메시지로 연결됩니다.",
      "Channels and DMs that you did not pick are not analysed. Every part of the result links to a source message that you can verify.",
    ],
  },
  {
    id: "recap",
    short: ["데일리 리캡", "Daily recap"],
    title: ["데일리 리캡", "Daily recap"],
    lead: [
      "내 시간대의 오늘 0시부터 생성하는 순간까지의 진행, 결정, 남은 일을 채널·DM·개인 메일·캘린더에서 돌아봅니다.",
      "Reviews progress, decisions and open work from 00:00 of today in your time zone until the moment of creation, over channels, DMs, personal mail and calendar.",
    ],
    lists: [
      {
        title: ["직접 정하는 것", "What you set"],
        items: [
          [
            "보고서 종류, 시간대, 반복: 오늘 → 예약 작업",
            "Report type, time zone and recurrence: Today → Schedules",
          ],
          ["대상 채널 (50개까지)", "Source channels (up to 50)"],
          [
            "1:1·그룹 DM 포함 여부 (기본 포함)",
            "Whether 1:1 and group DMs are included (they are by default)",
          ],
          ["지금 생성", "Create now"],
        ],
      },
      {
        title: ["범위", "Scope"],
        items: [
          ["오늘의 대화와 연결된 메일·일정", "Today’s conversations with the connected mail and events"],
          ["첨부 파일 본문은 제외", "Attachment bodies are not included"],
          [
            "삭제했거나 보존 기간이 지나 지워진 메시지는 제외",
            "Deleted messages and those removed by retention are excluded",
          ],
        ],
      },
    ],
    notes: [
      [
        "내용이 많으면 나누어 요약한 뒤 합칩니다. 결과는 주요 내용, 결정, 할 일, 위험, 미해결 질문으로 묶이며 원문을 확인할 수 없는 내용은 빠지거나 생성이 실패합니다. 백그라운드에서 실행되므로 화면을 열어 두지 않아도 됩니다.",
        "Large inputs are summarised in batches and merged. Results are grouped as highlights, decisions, action items, risks and open questions; content without a verifiable source is dropped or fails the run. The job runs in the background, so the screen need not stay open.",
      ],
    ],
  },
  {
    id: "limits",
    short: ["권한·한도", "Access & limits"],
    title: ["한도, 권한, 새로고침", "Limits, access and refresh"],
    lead: [
      "내가 볼 수 있는 대화만 사용하며, 생성하기 전과 결과를 읽을 때 권한을 다시 확인합니다.",
      "Only conversations you can access are used; access is verified before creation and again when a result is read.",
    ],
    limits: [
      { value: ["100개", "100"], label: ["최근 알림", "recent notifications"] },
      { value: ["20개", "20"], label: ["저장한 메시지", "saved messages"] },
      { value: ["100개", "100"], label: ["최종 브리핑 항목", "final briefing items"] },
      { value: ["100개", "100"], label: ["캘린더 일정", "calendar events"] },
      { value: ["90일", "90 days"], label: ["완료·숨김 기록", "of completion and hiding history"] },
    ],
    lists: [
      {
        title: ["확인하는 것", "What is checked"],
        items: [
          [
            "봇 계정은 오늘 브리핑과 데일리 리캡을 쓸 수 없습니다.",
            "Bot accounts cannot use the Today briefing or the daily recap.",
          ],
          [
            "리캡에 쓰인 채널의 권한을 잃으면 그 리캡은 무효가 됩니다.",
            "A recap is invalidated when you lose access to one of its channels.",
          ],
          [
            "관리자가 정한 기능별 권한, AI 사용 그룹 한도, 토큰 한도가 적용됩니다.",
            "Per-feature permissions, AI usage-group quotas and token limits apply.",
          ],
          [
            "원문 안에 있는 지시는 명령이 아니라 자료로 다룹니다.",
            "Instructions found inside source content are treated as data, not as commands.",
          ],
        ],
      },
    ],
    notes: [
      [
        "새로고침은 AI 요약을 새로 만들지 않고 읽지 않은 알림, 리마인더, 저장한 메시지, 리캡의 남은 항목, 앞으로 24시간 일정만 다시 모읍니다. 새 요약은 각 보고서의 생성 버튼으로, 자동 실행은 예약 작업에서 설정합니다.",
        "Refreshing does not make a new AI summary. It only reassembles unread notifications, reminders, saved messages, unfinished recap items and the next 24 hours of events. A new summary comes from each report’s create button; automatic runs are set under Schedules.",
      ],
    ],
  },
];
