import type { Line } from "./line";

/** The latest talk in the busiest channel; `small-talk.ts` fills the days before it. */
export const general: readonly Line[] = [
  [
    "calendarbot",
    `### 오늘 일정
- **10:00** 제품 주간 회의 · 한강 회의실
- **14:00** 전사 타운홀 · 라운지
- **16:30** 2.4 출시 리허설`,
  ],
  ["soyul", "좋은 아침입니다! ☀️ 오늘 타운홀은 **2시 정각**에 시작해요. 자리가 부족하니 조금 일찍 와 주세요."],
  ["ian", "첫 타운홀이라 두근두근하네요", { reactions: { "🙌": "soyul haeun jiho nayeon", "💪": "minjun" } }],
  ["haeun", "이안님 환영해요! 맨 앞자리 맡아 둘게요 ㅎㅎ"],
  [
    "chaewon",
    `지난주 지표 공유합니다.

1. 주간 활성 사용자 **88,000명** (전주 대비 +12.4%)
2. 신규 가입 후 7일 잔존율 41.8%
3. 알림에서 들어오는 비율은 ~~23%~~ **27**%로 정정했어요

자세한 내용은 [지표 대시보드](https://metrics.haeon.example/weekly)에 있습니다.`,
    {
      files: ["weekly-metrics"],
      reactions: { "🎉": "seoyeon jihun yerin geonwoo haneulbyeol", "👀": "daniel", "📈": "jaeyun yuna" },
      edited: true,
      replies: [
        ["seoyeon", "일요일에 확 뛴 건 캠페인 영향일까요?"],
        ["chaewon", "네, 절반 정도는 캠페인 유입이에요. 나머지는 *검색 개선* 효과로 보입니다."],
        ["yerin", "캠페인은 이번 주까지라 다음 주 숫자를 같이 봐야 할 것 같아요 🙏"],
      ],
    },
  ],
  ["jihun", "와 일요일 88…! 서버는 잘 버텼네요 😎"],
  ["taeyun", "`p95`가 180ms 아래였어요. 캐시 워밍 덕을 봤습니다."],
  [
    "haeun",
    "2.4 홈 화면 최종 시안입니다. 밝은 테마와 어두운 테마 둘 다 봐 주세요. 의견은 **오늘 3시까지** 받을게요!",
    {
      files: ["home-light", "home-dark"],
      reactions: { "😍": "yerin eunbyeol dain jiho", "👍": "seoyeon minjun sua woojin siwoo jihun" },
      replies: [
        ["minjun", "어두운 테마에서 카드 경계가 잘 보여서 좋아요. 간격만 `16px`로 맞춰 주실 수 있을까요?"],
        ["haeun", "좋아요, 바로 고칠게요!"],
        ["sua", "글자 크기 `크게`에서도 한 줄에 들어가는지 확인해 볼게요."],
      ],
    },
  ],
  [
    "alexandra",
    "These look great! One note for the English version: “7건 남음” becomes _7 items left_, which is a bit longer.",
  ],
  ["emily", "Good catch. I’ll add it to the localization sheet."],
  [
    "seoyeon",
    `@박민준 @최지훈 @정수아 출시 전 점검표입니다. 끝난 항목은 스레드에 남겨 주세요.

- [x] 릴리스 노트 초안
- [x] 번역 확인
- [ ] 롤백 리허설
- [ ] 고객지원 안내문

> 하나라도 남아 있으면 출시하지 않습니다.`,
    { priority: "important", pinnedBy: "seoyeon", reactions: { "✅": "minjun sua" } },
  ],
  ["sua", "회귀 테스트 **412건 중 409건** 통과했습니다. 남은 3건은 알려진 이슈예요."],
  [
    "jihun",
    `알림이 두 번 가던 문제는 여기였습니다. 재시도할 때 키가 새로 만들어지고 있었어요.

\`\`\`ts
const key = request.idempotencyKey ?? crypto.randomUUID();
if (await sent.has(key)) return;

await push.send(message, { key });
await sent.add(key, { expiresIn: "1d" });
\`\`\``,
    { reactions: { "🐛": "minjun daniel", "👏": "sua taeyun seoyeon junseo" } },
  ],
  ["daniel", "Nice find. Can we add a test for the retry path before the release?"],
  ["junseo", "제가 추가할게요. 오늘 안에 올리겠습니다."],
  [
    "yerin",
    `출시 당일 홍보 일정이에요.

| 시간 | 채널 | 담당 |
|---|---|---|
| 09:00 | 보도자료 | 조예린 |
| 10:00 | 블로그 | 송다인 |
| 11:30 | 뉴스레터 | 고은별 |
| 15:00 | 커뮤니티 Q&A | 권나연 |`,
    { reactions: { "🙏": "dain nayeon" } },
  ],
  ["nayeon", "커뮤니티 답변은 저희 팀 3명이 대기할게요. 예상 질문 목록도 만들어 두었습니다 📋"],
  [
    "hyunwoo",
    "3분기 예산 초안 올립니다. 팀별로 빠진 항목 있으면 금요일까지 알려 주세요.",
    { files: ["budget", "roadmap"] },
  ],
  ["serin", "모니터암 주문 아직 안 하신 분? 오늘 마감이에요!"],
  ["jiho", "저요 저요 🖐️"],
  [
    "soyul",
    "워크숍은 속초로 정해졌습니다! 버스는 8시에 출발해요. 작년 사진 한 장 두고 갑니다 🌊",
    {
      files: ["workshop"],
      reactions: {
        "🌊": "haeun minjun jiho ian yuna gaeun",
        "🎉": "jihun siwoo woojin",
        "❤️": "eunbyeol dain",
      },
    },
  ],
  ["soyul", "워크숍 첫날 저녁, 무엇이 좋을까요?"],
  ["woojin", "정답은 ||물회||죠?"],
  ["siwoo", "물회 먹으러 가는 워크숍 ㅋㅋㅋ", { reactions: { "😂": "woojin jiho ian haeun" } }],
  [
    "geonwoo",
    "부산 고객사 미팅 잘 끝났습니다. 계약 연장하기로 했어요!",
    {
      reactions: {
        "🎉": "seoyeon haneulbyeol yerin hyunwoo jihun soyul alexandra",
        "👏": "minjun nayeon haram",
      },
    },
  ],
  ["haneulbyeol", "와 고생 많으셨어요! 👏👏"],
  [
    "siwoo",
    `**[미니게임 결과 · 당첨 뽑기]**
**당첨**: 윤시우
참여: 윤시우, 신우진, 박민준, 안지호, 이하은`,
  ],
  ["siwoo", "커피는 제가 삽니다… ☕"],
  ["jiho", "아이스 아메리카노요!"],
  ["haeun", "저는 라테 부탁드려요 🙏"],
  [
    "taeo",
    "보안 교육 아직 안 들으신 분이 11명 있어요. **금요일 18시**까지 꼭 부탁드립니다.",
    { priority: "urgent" },
  ],
  ["gaeun", "방금 들었습니다. 20분이면 끝나요."],
  [
    "ian",
    `**[미니게임 결과 · 포춘 쿠키]**
**오늘의 운세**: 망설이던 질문을 하면 답이 빨리 옵니다.
**오늘 할 일**: 물 한 잔 마시기
**오늘의 메뉴**: 비빔밥`,
  ],
  [
    "minjun",
    "점심 비빔밥 드실 분?",
    { files: ["lunch"], reactions: { "🍚": "ian haeun jiho", "🙋": "seoyeon" } },
  ],
  ["seoyeon", "저요! 12시에 1층에서 만나요."],
  ["deploybot", "✅ **web 2.4.0-rc.3** 이(가) 스테이징에 배포되었습니다. `a41f9c2`"],
  ["sua", "rc.3 확인 시작합니다. 이상 있으면 스레드로 남길게요."],
];
