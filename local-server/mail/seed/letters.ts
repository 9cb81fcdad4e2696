/*
 * Holds the words from which the mailboxes of the local server are filled: written conversations,
 * the outsiders who take part in them, and sentences for mails made in bulk. People appear as
 * short keys, which writeLetter turns into names and addresses when it stores a conversation. The
 * seeding walks a list of letters from the front while its clock goes back, so the position of an
 * entry decides its age. It also takes slices of workLetters by index for smaller accounts, so a
 * new entry or another order changes what those accounts contain.
 */
import type { FileName } from "../../seed/files";
import type { Design } from "./designs";

/** One conversation by mail. */
export interface Letter {
  /** Who writes to whom: the key of a colleague, or one of `outsiders`. The owner of the mailbox is "me". */
  from: string;
  /**
   * The first mail carries this as it stands. Later ones lose one leading "Re: " and get one in
   * front, so replies don't pile up prefixes: "김치 보냢다" becomes "Re: 김치 보냈다" from the second mail
   * on, while "Re: Re: Fwd: Data export format – follow-up" comes out unchanged. An empty subject
   * stays empty in every mail of the conversation. A design gets the subject as written here,
   * without the added prefix.
   */
  subject: string;
  /** The mails, the first one first. One that begins with a name and a colon is from somebody else. */
  mails: readonly string[];
  /**
   * A single key, looked up in the same way as `from`. The person is copied on each mail of the
   * conversation except those that begin with this very key, so that nobody gets a copy of their
   * own mail: with "jihun" here, the mail that starts with "jihun: " has no copy, and the other
   * three of that conversation have one.
   */
  cc?: string;
  /**
   * Attached to the first mail of the conversation only, whoever wrote the later ones. Each name
   * is read with readSeedFile while the letter is written, and the FileName type keeps a misspelt
   * one from compiling. Left out, it counts as an empty list.
   */
  files?: readonly FileName[];
  /** How many of its latest mails are unread. */
  unread?: number;
  /**
   * The type allows no `false`: a conversation without a star leaves the field out, and
   * writeLetter then takes false. The star goes on every mail of the conversation, the owner's own
   * answers included, not just on the latest one.
   */
  starred?: true;
  /** The folder, or with Google the label, besides the inbox's own. */
  in?: string;
  /**
   * Picks the function in `designs` that turns sender, subject and text into HTML. It applies to
   * each mail of the conversation, so both mails of the alert about the order API are drawn with
   * "alert", each from its own text. The plain text is kept beside the HTML. Without a design the
   * HTML is null.
   */
  design?: Design;
}

/**
 * People who are not in the company, by the key that letters use for them. The lookup tries "me"
 * first, then this table, then the colleagues: a key that equals a colleague's hides that
 * colleague in every letter, and an entry called "me" would never be reached. To open a mail as in
 * "jisoo: …", a key may have only unaccented Latin letters, digits and underscores, because the
 * prefix is matched with \w+. The name may be empty, as with `friend`, whose mails then carry just
 * the address.
 */
export const outsiders = {
  jisoo: { name: "문지수", email: "jisoo.moon@bada-logistics.example" },
  hyejin: { name: "노혜진 (바다물류)", email: "hyejin.noh@bada-logistics.example" },
  tax: { name: "한결세무법인", email: "desk@hangyeol-tax.example" },
  lawyer: { name: "변호사 구본재", email: "bj.koo@dasan-law.example" },
  print: { name: "달빛인쇄 주문팀", email: "order@dalbit-print.example" },
  agency: { name: "오라온 (구름에이전시)", email: "raon@gureum.example" },
  candidate: { name: "차은재", email: "eunjae.cha@mail.example" },
  customer: {
    name: "주식회사 새벽상회 고객지원 담당 배수연",
    email: "support.center.team.leader@saebyeok-store.example",
  },
  venue: { name: "속초 파도소리 리조트", email: "group@padosori.example" },
  press: {
    name: "Katarzyna Wiśniewska-Montgomery",
    email: "k.wisniewska-montgomery@european-product-review.example",
  },
  sven: { name: "Sven Halvorsen", email: "sven@fjord-analytics.example" },
  cloud: { name: "구름저장소 결제", email: "billing@cloud-storage.example" },
  security: { name: "계정 보안 센터", email: "no-reply@account-verify.example" },
  books: { name: "책과 바람", email: "letter@books-and-wind.example" },
  weekly: { name: "주간 프로덕트", email: "hello@weekly-product.example" },
  rail: { name: "한빛철도 승차권", email: "ticket@hanbit-rail.example" },
  shop: { name: "아침마켓", email: "order@morning-market.example" },
  alerts: { name: "모니터링 알림", email: "alerts@monitoring.haeon.example" },
  mother: { name: "엄마", email: "sunhee.family@mail.example" },
  friend: { name: "", email: "dahye_1993@mail.example" },
} as const;

/** The latest first. */
export const workLetters: readonly Letter[] = [
  {
    from: "jisoo",
    subject: "Re: 하반기 배송 연동 일정과 테스트 계정 안내",
    mails: [
      "안녕하세요, 김서연 매니저님.\n바다물류 문지수입니다.\n\n지난 회의에서 말씀드린 하반기 배송 연동 일정을 공유드립니다.\n\n1. 테스트 서버 개방: 다음 주 월요일\n2. 송장 조회 연동: 2주\n3. 반품 접수 연동: 3주\n\n검토하시고 조정이 필요하면 편하게 말씀해 주세요.\n감사합니다.",
      "me: 문지수 님, 안녕하세요.\n일정 잘 받았습니다. 저희 쪽 백엔드 담당인 최지훈 리드를 참조에 넣었습니다.\n테스트 계정은 두 개면 충분할 것 같습니다. 언제쯤 받을 수 있을까요?",
      "jihun: 최지훈입니다. 반품 접수는 저희 배포 주기와 겹쳐서 한 주만 늦추면 좋겠습니다.",
      "두 분 모두 감사합니다.\n반품 접수는 말씀하신 대로 한 주 늦추겠습니다. 테스트 계정은 내일 오전에 보안 메일로 따로 보내 드리겠습니다.\n\n문지수 드림",
    ],
    cc: "jihun",
    unread: 1,
    starred: true,
  },
  {
    from: "hyunwoo",
    subject: "3분기 예산 초안 확인 부탁드립니다",
    mails: [
      "서연 님, 3분기 제품팀 예산 초안입니다.\n\n외주 디자인 항목이 지난 분기보다 18% 늘었습니다. 사유를 한 줄만 적어 주시면 그대로 올리겠습니다. 금요일 오전까지 부탁드려요.\n\n전현우 드림",
    ],
    files: ["budget"],
    unread: 1,
  },
  {
    from: "customer",
    subject:
      "[긴급] 주문 목록을 엑셀로 내려받을 때 한글 상품명이 깨지고 일부 주문의 배송 메모가 빠지는 현상에 대한 확인 요청드립니다 (매장 14곳 공통)",
    mails: [
      "담당자님께,\n\n오늘 오전부터 매장 14곳에서 같은 현상이 보고되고 있습니다.\n\n- 한글 상품명이 물음표로 보입니다.\n- 배송 메모가 40자를 넘으면 비어 있습니다.\n\n오후 5시에 출고가 마감되어 그 전에 답변을 꼭 부탁드립니다.\n화면 사진을 첨부합니다.",
      "nayeon: 안녕하세요, 고객지원 권나연입니다. 바로 확인하고 있습니다. 임시로 CSV가 아닌 XLSX 형식을 선택하시면 정상으로 내려받을 수 있습니다.",
      "XLSX로는 잘 됩니다. 빠른 답변 감사합니다.\n원인이 확인되면 알려 주세요.",
    ],
    cc: "nayeon",
    files: ["weekly-metrics"],
    unread: 2,
  },
  {
    from: "security",
    subject: "⚠️ 회원님의 계정이 24시간 안에 정지됩니다",
    mails: ["계정을 확인하지 않으면 모든 메일이 삭제됩니다. 지금 로그인하세요."],
    unread: 1,
    design: "trap",
  },
  {
    from: "press",
    subject: "Interview request: how small teams in Seoul build calm software",
    mails: [
      "Dear Seoyeon,\n\nI am writing a feature on product teams outside the usual hubs, and your talk on quiet notifications stayed with me. Would you have thirty minutes next week for a call? Any day after 16:00 your time works for me.\n\nI would send the questions ahead, and you would see every quote before we print.\n\nWarm regards,\nKatarzyna",
    ],
    unread: 1,
  },
  {
    from: "candidate",
    subject: "제품 매니저 채용 면접 일정 회신드립니다",
    mails: [
      "안녕하세요, 차은재입니다.\n\n면접 기회를 주셔서 감사합니다. 제안해 주신 시간 중 목요일 오후 2시가 가장 좋습니다.\n포트폴리오를 함께 보내 드립니다.",
      "me: 은재 님, 안녕하세요. 목요일 오후 2시로 확정하겠습니다. 1층 안내 데스크에서 성함을 말씀해 주세요.",
    ],
    files: ["roadmap"],
    in: "채용",
  },
  {
    from: "weekly",
    subject: "주간 프로덕트 #212 · 알림을 줄였더니 생긴 일",
    mails: ["이번 주에는 알림을 절반으로 줄인 팀 세 곳의 이야기를 모았습니다."],
    design: "newsletter",
    unread: 1,
  },
  {
    from: "venue",
    subject: "워크숍 단체 예약 견적서 (38명, 1박 2일)",
    mails: [
      "안녕하세요, 파도소리 리조트 단체 예약 담당입니다.\n\n문의하신 일정의 견적서를 보내 드립니다. 세미나실은 오후 1시부터 6시까지 무료이고, 바비큐장은 우천 시 실내로 변경됩니다.\n\n예약금 30%를 이번 주 안에 입금하시면 확정됩니다.",
      "me: 견적 감사합니다. 채식 메뉴가 필요한 인원이 4명 있는데 가능할까요?",
      "네, 가능합니다. 도착 사흘 전까지 인원만 확정해 주세요.",
    ],
    files: ["workshop"],
    starred: true,
  },
  {
    from: "lawyer",
    subject: "개인정보 처리 위탁 계약서 수정본",
    mails: [
      "매니저님, 제7조 재위탁 조항을 수정한 본입니다.\n\n수탁자가 재위탁할 때 사전 서면 동의를 받도록 바꾸었고, 손해배상 한도는 협의가 더 필요합니다. 붉은 글씨로 표시한 두 곳만 봐 주시면 됩니다.",
      "gaeun: 법무팀 홍가은입니다. 손해배상 한도는 계약 금액의 두 배로 제안하겠습니다.",
    ],
    cc: "gaeun",
    files: ["roadmap"],
    in: "계약/2026",
  },
  {
    from: "alerts",
    subject: "[복구] 주문 API 응답 지연 (p95 1.8초 → 210ms)",
    mails: [
      "경보가 시작되었습니다.\n서비스: order-api\n지표: 응답 시간 p95\n값: 1.8초 (기준 800ms)",
      "경보가 해제되었습니다.\n서비스: order-api\n지속 시간: 7분 12초",
    ],
    design: "alert",
  },
  {
    from: "agency",
    subject: "홈 화면 일러스트 2차 시안",
    mails: [
      "서연 매니저님, 하은 디자이너님 안녕하세요!\n\n2차 시안을 보내 드립니다. 지난번 의견대로 사람의 수를 줄이고 여백을 늘렸어요. 어두운 테마용 색도 함께 준비했습니다.\n\n첨부 이미지 두 장을 확인해 주세요 :)",
      "haeun: 와, 훨씬 좋아졌어요. 왼쪽 위 구름만 조금 작게 부탁드려도 될까요?",
      "그럼요! 내일 오전에 최종본으로 드리겠습니다.",
    ],
    cc: "haeun",
    files: ["home-light", "home-dark"],
    in: "프로젝트/홈 개편",
  },
  {
    from: "print",
    subject: "주문하신 명함 200매의 인쇄가 완료되었습니다",
    mails: [
      "주문 번호 26-03-1187\n오늘 오후 택배로 발송됩니다. 받으신 뒤 색상이나 재단에 문제가 있으면 7일 안에 알려 주세요.",
    ],
    design: "receipt",
  },
  {
    from: "sven",
    subject: "Re: Re: Fwd: Data export format – follow-up",
    mails: [
      "Hi Seoyeon,\n\nWe looked at the sample export. Two questions:\n\n1. Are timestamps always UTC?\n2. Can we rely on the order of columns?\n\nSven",
      "me: Hi Sven,\n\nYes to both. If we ever add a column, it will be the last one.\n\nSeoyeon",
      "Perfect, thanks. We will start the import on Monday.\n\n> Yes to both. If we ever add a column, it will be the last one.",
    ],
  },
  { from: "friend", subject: "", mails: ["사진 보내! 지난 주말 거기 맞지?"], files: ["lunch"] },
  {
    from: "tax",
    subject: "부가가치세 신고 자료 요청 (마감 임박)",
    mails: [
      "안녕하세요, 한결세무법인입니다.\n법인카드 사용 내역 중 증빙이 빠진 6건을 표로 정리해 보내 드립니다. 수요일까지 회신 부탁드립니다.",
      "me: 확인했습니다. 6건 중 2건은 개인 사용이라 환입 처리하겠습니다.",
    ],
    files: ["budget"],
    cc: "hyunwoo",
  },
];

/**
 * The latest first here too. The whole list goes into the owner's Google account and into any
 * Google account that is linked later. There `in` is a label, so the train ticket lies in the
 * inbox and under "여행" at once; under a provider with folders it would lie in the folder alone.
 * The letter from `mother` shows how `unread` counts from the end: of its three mails only the
 * last is unread.
 */
export const privateLetters: readonly Letter[] = [
  {
    from: "rail",
    subject: "승차권 구매 내역: 서울 → 강릉, 토요일 09:01",
    mails: ["4호차 7A, 7B\n출발 10분 전까지 승강장에 도착해 주세요."],
    design: "receipt",
    unread: 1,
    in: "여행",
  },
  {
    from: "mother",
    subject: "김치 보냈다",
    mails: [
      "서연아 오늘 택배로 김치랑 밑반찬 보냈다. 받으면 바로 냉장고에 넣어라. 밥 잘 챙겨 먹고.",
      "me: 엄마 고마워요! 이번 주말에 전화할게요 ❤️",
      "그래 조심히 다녀라",
    ],
    starred: true,
    unread: 1,
  },
  {
    from: "books",
    subject: "봄밤에 읽기 좋은 책 다섯 권",
    mails: ["바람이 부드러워졌습니다. 창가에 앉아 읽기 좋은 책을 골랐습니다."],
    design: "newsletter",
    in: "구독",
  },
  {
    from: "shop",
    subject: "주문하신 상품이 출발했어요",
    mails: ["딸기 1kg, 우유 2팩, 통밀 식빵\n내일 아침 7시 전에 도착합니다."],
    design: "receipt",
    in: "영수증",
  },
  {
    from: "cloud",
    subject: "저장 공간의 92%를 사용하고 있습니다",
    mails: ["사진과 동영상이 가장 많은 공간을 차지하고 있습니다."],
    design: "newsletter",
  },
];

/** Everyday mails that fill the weeks before. Words in braces are those of the talk in the channels. */
export const everydayMails: readonly (readonly [from: string, subject: string, text: string])[] = [
  [
    "yerin",
    "{thing} 홍보 문구 검토",
    "문구 세 가지를 준비했습니다. 가장 짧은 안을 추천드려요. {day}까지 의견 주시면 반영하겠습니다.",
  ],
  [
    "geonwoo",
    "{thing} 관련 고객사 미팅 요약",
    "참석: 고객사 3명, 우리 쪽 2명\n\n요청 사항은 두 가지입니다. {thing} 일정 공유, 그리고 담당자 연락처 확정입니다.",
  ],
  [
    "soyul",
    "[인사] {day} 교육 안내",
    "{day} 오후 2시, {room}에서 진행합니다. 노트북을 가져와 주세요. 참석이 어려우면 회신 부탁드립니다.",
  ],
  [
    "sua",
    "{thing} 회귀 테스트 결과",
    "전체 {number}건 중 실패 2건입니다. 둘 다 시간대와 관련되어 있고 오늘 안에 다시 확인합니다.",
  ],
  [
    "chaewon",
    "주간 지표: {thing}",
    "지난주보다 전환율이 3.1%p 올랐습니다. 자세한 숫자는 대시보드 {number}번 보고서를 봐 주세요.",
  ],
  [
    "taeo",
    "{thing} 보안 점검 일정",
    "{day} 저녁 8시부터 한 시간 동안 점검합니다. 그동안 로그인이 끊길 수 있습니다.",
  ],
  [
    "serin",
    "장비 구매 요청 {number}번 승인",
    "요청하신 장비가 승인되었습니다. 배송까지 영업일로 사흘 걸립니다.",
  ],
  [
    "yuna",
    "{thing} 사용자 인터뷰 기록",
    "다섯 분의 이야기를 정리했습니다. 공통된 의견은 “처음에 무엇을 해야 할지 모르겠다”였습니다.",
  ],
  [
    "haram",
    "파트너 소개: {thing} 공동 진행 제안",
    "지난 행사에서 만난 팀입니다. 한번 이야기 나눠 보시면 좋을 것 같아 연결해 드립니다.",
  ],
  [
    "hyejin",
    "배송 지연 안내 ({day} 출고분)",
    "기상 악화로 {day} 출고분이 하루 늦어집니다. 고객 안내 문구를 함께 보내 드립니다.",
  ],
  [
    "alerts",
    "[경보] {thing} 오류율 1% 초과",
    "최근 5분 동안의 오류율이 기준을 넘었습니다. 사건 번호 {number}.",
  ],
  ["print", "견적서 {number}호를 보내 드립니다", "요청하신 수량으로 계산했습니다. 유효 기간은 14일입니다."],
  [
    "alexandra",
    "Notes from the partner call on {day}",
    "Thanks for joining. Three follow-ups are on our side, one is on yours. I have added them to the shared list.",
  ],
  [
    "daniel",
    "Design review: caching for order search",
    "I wrote up the trade-offs. Short version: keep it simple, measure again in two weeks. Ticket {number} has the details.",
  ],
  [
    "dain",
    "{thing} 도움말 초안",
    "첫 화면에서 많이 묻는 질문부터 정리했습니다. 어려운 낱말이 있으면 표시해 주세요.",
  ],
];

/** What people write to each other about football, over and over. */
export const footballLines: readonly string[] = [
  "이번 주 참석합니다!",
  "저는 출장이라 빠질게요 ㅠㅠ",
  "공은 제가 가져가겠습니다.",
  "비 예보가 있는데 실내로 바꿀까요?",
  "실내 구장 예약했습니다. 저녁 7시 반이에요.",
  "지난 경기 사진 정리해서 다음 메일로 보내 드릴게요.",
  "주차는 뒷문 쪽이 편합니다.",
  "유니폼 사이즈 아직 안 주신 분 계세요. 오늘까지 부탁드려요!",
  "골키퍼 구합니다. 장갑 있습니다.",
  "+1 데려가도 될까요?",
  "회비 입금했습니다.",
  "Can I join as a guest? I have not played in ten years.",
  "그럼요, 환영합니다!",
  "다들 무릎 조심하세요…",
];
