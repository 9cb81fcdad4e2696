/*
 * Holds the recent talk of the seeded channels, each line a speaker's key, a text and optional
 * extras such as reactions, files, a pin or an event. talkIn in seed.ts picks the lines by channel
 * name and makes do with none if the name is absent; the general channel has its own file. The
 * lines stand in the order they were said, so the unread ones are counted from the end, and the
 * last line of an archived channel gives the time of its archiving. The first line for lunch must
 * remain the question, since the dishes below are hung on it as replies.
 */
import type { Line } from "./line";

/**
 * A deliberately long Markdown message for the product channel. Each of the ten findings becomes
 * four lines: a bold title numbered from 1, two bullets and an empty line, 40 lines in all once
 * joined. The empty line separates a block from the next title, and the last one leaves a gap
 * before the closing rule. The order of the findings matters: later lines in that channel refer to
 * numbers 2 and 5, and one of them repeats the threshold of 30 conversations from number 2, so
 * moving a finding would make those answers point to the wrong one.
 */
const longNote = `### 고객 인터뷰 3차 정리

${[
  "아침에 가장 먼저 여는 화면은 대화 목록입니다.",
  "읽지 않은 대화가 30개를 넘으면 거의 읽지 않습니다.",
  "중요 표시가 있는 메시지는 따로 모아 보고 싶어 합니다.",
  "검색은 사람 이름으로 시작하는 경우가 많습니다.",
  "파일을 찾을 때는 누가 올렸는지를 먼저 떠올립니다.",
  "회의 직전에 지난 회의록을 찾는 일이 잦습니다.",
  "알림 소리는 대부분 꺼 두고 있습니다.",
  "모바일에서는 짧은 답장만 보냅니다.",
  "긴 글은 데스크톱에서 다시 읽습니다.",
  "새 직원은 첫 주에 채널을 열 개 넘게 만납니다.",
]
  .flatMap((finding, index) => [
    `**${index + 1}. ${finding}**`,
    "- 인용: “매일 하는 일인데 손이 많이 가요.”",
    "- 제안: 다음 스프린트에서 확인",
    "",
  ])
  .join("\n")}
---
다음 인터뷰는 다음 주 수요일입니다.`;

/** What was said in each channel lately, by the channel's name. */
export const channelTalk: Readonly<Record<string, readonly Line[]>> = {
  product: [
    [
      "seoyeon",
      "이번 스프린트 목표는 하나입니다. **첫날에 길을 잃지 않게 하기.**",
      { noticeBy: "seoyeon", pinnedBy: "seoyeon" },
    ],
    ["yuna", longNote, { reactions: { "💡": "seoyeon haeun chaewon", "🙏": "jihun" } }],
    ["seoyeon", "정리 정말 좋네요. 2번과 5번은 바로 백로그에 넣을게요."],
    ["chaewon", "2번은 숫자로도 보여요. 읽지 않은 대화가 30개를 넘으면 클릭률이 6%로 떨어집니다."],
    ["jihun", "서버 쪽은 목록 정렬만 바꾸면 돼서 이틀이면 됩니다."],
    ["haeun", "화면은 두 가지 안을 그려서 내일 보여 드릴게요.", { files: ["whiteboard"] }],
    ["seoyeon", "2.5에서 가장 먼저 다룰 주제는?"],
    ["sua", "QA 일정은 수요일부터 잡아 둘까요?"],
    ["seoyeon", "네, 수요일 오후부터 부탁드려요. @release-team 다들 일정 한번 봐 주세요."],
    ["minjun", "deleted", { event: "deleted" }],
    ["minjun", "확인했습니다. 화요일까지 화면 쪽은 끝낼게요."],
    ["daniel", "I’d like to keep the old endpoint for one more release, just in case."],
    ["jihun", "좋아요. 그럼 2.5에서 지우는 걸로 적어 두겠습니다."],
  ],
  frontend: [
    ["jiho", "목록이 1,000줄을 넘으면 스크롤이 살짝 끊겨요. 프로파일 떠 봤더니 날짜 포맷이 범인이었습니다."],
    [
      "minjun",
      `포맷터를 한 번만 만들면 됩니다.

\`\`\`ts
const formatters = new Map<string, Intl.DateTimeFormat>();

export function formatterFor(zone: string): Intl.DateTimeFormat {
  const known = formatters.get(zone);
  if (known) return known;
  const created = new Intl.DateTimeFormat("ko-KR", { timeZone: zone, timeStyle: "short" });
  formatters.set(zone, created);
  return created;
}
\`\`\`

236ms → **2ms**`,
      { reactions: { "🚀": "jiho woojin siwoo daniel", "🤯": "ian" }, pinnedBy: "minjun" },
    ],
    ["jiho", "와, 바로 적용할게요!"],
    ["daniel", "Love it. Worth a note in the [performance guide](https://wiki.haeon.example/performance)."],
    ["ian", "`useMemo`는 언제 쓰는 게 맞나요? 볼 때마다 헷갈려요 😅"],
    [
      "minjun",
      "측정해서 느릴 때만요. 안 느리면 없는 편이 읽기 좋아요.",
      { reactions: { "💯": "jiho daniel", "👍": "ian" } },
    ],
    ["woojin", "iOS 웹뷰에서 키보드가 올라올 때 입력창이 가려지는 건 저만 그런가요?"],
    ["minjun", "저도 봤어요. `visualViewport` 높이를 따라가게 고쳤습니다. 다음 빌드에 들어가요."],
    ["deploybot", "🔧 **web#1842** 테스트 통과 · 리뷰 대기 중"],
    ["jiho", "리뷰했습니다. 한 군데만 이름을 바꾸면 좋겠어요."],
    ["minjun", "반영했습니다 🙏"],
  ],
  design: [
    ["haeun", "새 아이콘 묶음입니다. 선 굵기를 1.8로 통일했어요."],
    ["eunbyeol", "훨씬 차분해 보여요. 로고도 같이 손볼까요?", { files: ["logo"] }],
    [
      "dain",
      "빈 화면 문구는 “아직 대화가 없어요. 첫 인사를 남겨 보세요.” 어때요?",
      { reactions: { "❤️": "haeun eunbyeol yuna" } },
    ],
    ["haeun", "좋아요! 영어로는 뭐라고 하면 좋을까요, @emily"],
    ["emily", "“No messages yet. Say hello!”"],
    ["haeun", "밝은 테마 최종본입니다.", { files: ["home-light", "home-dark", "weekly-metrics"] }],
  ],
  release: [
    ["deploybot", "🚢 **web 2.3.6** 운영 배포 완료 · 오류율 0.02%"],
    ["taeyun", "10분째 안정적입니다. 다음 단계로 넘어갈게요."],
    ["deploybot", "🚢 **api 2.3.6** 운영 배포 완료 · 오류율 0.01%"],
    ["doyun", "야간 온콜은 제가 맡습니다. 연락은 전화로 주세요 📱", { pinnedBy: "doyun" }],
    ["deploybot", "⚠️ **web 2.4.0-rc.2** 스테이징 검사 실패: 번역 키 2개 누락"],
    ["emily", "제가 빠뜨렸네요. 지금 추가합니다!"],
    ["deploybot", "✅ **web 2.4.0-rc.3** 스테이징 배포 완료"],
    ["sua", "rc.3 기준으로 최종 점검 들어갑니다."],
    [
      "taeyun",
      `**그룹 회의 · 출시 리허설**
[회의실 참여](https://meet.haeon.example/join/3f0f4c1e-7a52-4d0b-9a55-2f3f6a1e8b90)
비밀번호로 보호된 회의 · 호스트가 시작한 뒤 참여할 수 있습니다.`,
    ],
  ],
  support: [
    ["nayeon", "고객사 한 곳에서 로그인 메일이 안 온다고 합니다. 확인 부탁드려요.", { priority: "urgent" }],
    ["junseo", "발송 기록은 정상이에요. 수신 쪽 스팸함을 확인해 달라고 안내해 주세요."],
    ["nayeon", "스팸함에 있었다고 합니다. 해결됐어요! 🙏", { reactions: { "✅": "junseo sua" } }],
    ["nayeon", "자주 묻는 질문 답변을 새로 썼습니다. 틀린 곳 있으면 알려 주세요.", { files: ["faq"] }],
    ["seoyeon", "3번 답변만 조금 바꾸면 좋겠어요. 나머지는 완벽합니다."],
    ["nayeon", "@김서연 고쳤습니다. 한 번만 더 봐 주세요!", { priority: "important" }],
  ],
  lunch: [
    ["soyul", "워크숍에서 먹고 싶은 메뉴를 스레드에 하나씩 남겨 주세요! 가장 많은 메뉴로 예약합니다 🍽️"],
    ["jiho", "오늘은 순두부 갑니다. 11시 50분 출발!"],
    ["ian", "저도요!"],
  ],
  random: [
    ["woojin", "회사 앞 고양이가 새끼를 낳았어요 🐈"],
    ["jiho", "drawing_quiz_winner", { event: "drawing_quiz_winner" }],
    ["yuna", "헉 몇 마리요?"],
    ["woojin", "세 마리요. 담요랑 상자 놓아 두었습니다."],
    [
      "jaeyun",
      "이름은 `main`, `dev`, `hotfix` 어때요",
      { reactions: { "😂": "woojin yuna minjun jihun daniel" } },
    ],
  ],
  notice: [
    [
      "soyul",
      "**연말 휴무 안내**\n12월 29일부터 1월 2일까지 쉽니다. 온콜 담당은 별도로 공유드릴게요.",
      { priority: "important" },
    ],
    ["hyunwoo", "법인카드 영수증은 매월 5일까지 올려 주세요."],
    ["taeo", "비밀번호 관리 도구가 바뀝니다. 안내 메일을 확인해 주세요."],
  ],
  leads: [
    ["seoyeon", "다음 분기 채용은 프런트엔드 2명, 데이터 1명으로 정리했습니다."],
    ["geonwoo", "영업도 한 명 필요합니다. 부산 쪽 문의가 늘고 있어요."],
    ["soyul", "그럼 공고 4개로 준비하겠습니다."],
    ["seoyeon", "좋습니다. 금요일까지 초안 볼게요."],
  ],
  hiring: [
    ["soyul", "프런트엔드 1차 면접 일정입니다. 목요일 3시, 4시예요."],
    ["minjun", "4시 면접 들어갈 수 있어요."],
    ["soyul", "감사합니다! 이력서는 면접 30분 전에 공유드릴게요."],
  ],
  "website-2025": [
    [
      "eunbyeol",
      "새 홈페이지 공개했습니다. 다들 고생 많으셨어요!",
      { reactions: { "🎉": "seoyeon haeun yerin" } },
    ],
    ["seoyeon", "여기까지 하고 채널은 보관할게요."],
    ["seoyeon", "archive", { event: "archive" }],
    ["seoyeon", "restore", { event: "restore" }],
    ["eunbyeol", "빠진 배너 하나만 더 올려 둡니다.", { files: ["logo"] }],
    ["seoyeon", "archive", { event: "archive" }],
  ],
  "office-move": [
    ["serin", "create", { event: "create" }],
    ["seoyeon", "join", { event: "join" }],
    ["serin", "박민준", { event: "invite" }],
    ["minjun", "join", { event: "join" }],
    ["serin", "백서진", { event: "remove" }],
    ["hyunwoo", "leave", { event: "leave" }],
  ],
  running: [
    ["daniel", "Tomorrow 7 am, 5 km along the river. Who’s in?"],
    ["yuna", "저요! 천천히 뛰는 조 있나요?"],
    ["daniel", "Of course, two groups as always 🏃"],
  ],
};

/** What people answered when they were asked for a dish. */
export const dishes: readonly string[] = [
  "물회요!",
  "오징어순대 🦑",
  "닭강정 꼭이요",
  "저는 회는 못 먹어서 막국수 부탁드려요",
  "대게 한 표 🦀",
  "바비큐면 뭐든 좋아요",
  "Grilled fish, please 🐟",
  "순두부요. 아침은 순두부죠",
  "치킨에 한 표 더합니다",
  "비건 메뉴도 하나 있으면 좋겠어요 🌱",
  "감자옹심이!",
  "장칼국수요. 비 오면 더 좋고요",
];
