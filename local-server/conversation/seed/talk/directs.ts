/*
 * Lists the seeded direct and group conversations as plain data. addDirects in seed.ts turns the
 * keys into users, opens the conversation in the name of the first, plays the lines and then sets
 * what is unread and whether it is hidden. A conversation with a single key is that person's own
 * space for notes.
 */
import type { Line } from "./line";

/**
 * The keys also make up the conversation's id, in the order given. Changing that order therefore
 * changes both the id and who opens it, and the same keys in the same order should not appear
 * twice.
 */
interface SeededDirect {
  /** Their keys; whoever is named first began the conversation. */
  people: string;
  /**
   * Passed on as null when it is left out.
   */
  title?: string;
  unread?: number;
  /** Everybody has put it out of their list. */
  isClosed?: true;
  /**
   * Oldest first, each with the key of its speaker, who should be one of the people above.
   */
  lines: readonly Line[];
}

export const directTalk: readonly SeededDirect[] = [
  {
    people: "seoyeon minjun",
    lines: [
      ["seoyeon", "민준님, 홈 화면 진행 상황 어때요?"],
      ["minjun", "거의 끝났어요. 글자 크기 `크게`에서 카드가 두 줄이 되는 것만 남았습니다."],
      ["minjun", "음성 통화 · 4분 12초", { event: "direct_call" }],
      ["seoyeon", "통화 고마워요! 리허설 전에 한번 같이 볼까요?"],
      ["minjun", "좋아요. 4시에 제 자리로 오세요 ☕", { reactions: { "👍": "seoyeon" } }],
      ["seoyeon", "넵, 커피는 제가 살게요."],
    ],
  },
  {
    people: "haeun seoyeon",
    unread: 1,
    lines: [
      ["haeun", "서연님, 시안 의견은 이 정도로 마감할게요!"],
      ["seoyeon", "네, 고생하셨어요. 정말 예뻐요 🎨"],
      ["haeun", "내일 회의에서 보여 드릴 순서도 정리했어요.", { files: ["whiteboard"] }],
    ],
  },
  {
    people: "haeun minjun",
    lines: [
      ["haeun", "간격 `16px`로 맞춘 파일 올렸어요."],
      ["minjun", "감사합니다! 바로 반영할게요."],
    ],
  },
  {
    people: "jihun seoyeon",
    unread: 2,
    lines: [
      ["seoyeon", "지훈님, 롤백 리허설은 몇 시가 좋을까요?"],
      ["jihun", "4시 반이 제일 한가해요."],
      ["jihun", "그 전에 권한 하나만 승인 부탁드려요 🙏"],
    ],
  },
  {
    people: "alexandra seoyeon",
    lines: [
      ["alexandra", "Hi Seoyeon! The partner in Athens would love a short demo next week."],
      ["seoyeon", "Sounds great. Tuesday at 5 pm Seoul time?"],
      ["alexandra", "Perfect, that’s 11 am for us. I’ll send the invite."],
    ],
  },
  {
    people: "seoyeon minjun haeun jihun",
    title: "2.4 출시 준비",
    lines: [
      ["seoyeon", "여기서는 빠르게 결정만 해요!"],
      ["haeun", "배너 문구는 A안으로 갈까요?"],
      ["jihun", "A안이요"],
      ["minjun", "저도 A안"],
      ["seoyeon", "그럼 A안으로 확정 ✅"],
    ],
  },
  {
    people: "minjun seoyeon jiho woojin siwoo ian daniel",
    unread: 1,
    lines: [
      ["jiho", "금요일 저녁에 보드게임 하실 분?"],
      ["daniel", "Count me in! 🎲"],
      ["ian", "저도요!!"],
      ["woojin", "피자는 제가 주문할게요 🍕"],
    ],
  },
  {
    people: "yerin seoyeon",
    isClosed: true,
    lines: [
      ["yerin", "캠페인 예산은 지난달과 같은 금액으로 올렸어요."],
      ["seoyeon", "확인했어요. 그대로 진행해 주세요!"],
    ],
  },
  { people: "seojin seoyeon", lines: [["seojin", "그동안 감사했습니다. 인수인계 문서는 위키에 있어요!"]] },
  { people: "deploybot seoyeon", unread: 1, lines: [["deploybot", "내 담당 배포 2건이 승인을 기다립니다."]] },
  {
    people: "seoyeon",
    lines: [["seoyeon", "- [ ] 타운홀 발표 자료\n- [ ] 채용 공고 검토\n- [x] 치과 예약"]],
  },
  { people: "minjun", lines: [["minjun", "읽을 글: https://wiki.haeon.example/performance"]] },
];
