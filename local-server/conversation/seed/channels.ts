/*
 * Describes the seeded channels as plain data. addChannels in seed.ts goes through the list in
 * order, makes a channel of each entry, seats its people, plays its talk and then sets what is
 * unread. Fields that it does not take out itself, such as the purpose or the posting policy, are
 * handed on to addChannel unchanged.
 */
import type { ChannelState } from "../conversation";

interface SeededChannel
  extends Partial<Pick<ChannelState, "visibility" | "purpose" | "header" | "postingPolicy">> {
  /**
   * Also becomes the channel's id and the key of its talk in channelTalk. Renaming a channel
   * therefore means changing that key as well, and the places in seed.ts and file-states.ts that
   * use the id, such as the sidebar categories.
   */
  name: string;
  displayName: string;
  /** The keys of its people; the managers are marked with "*". Without any, the whole team is in it. */
  people?: string;
  /** How many of the latest messages nobody has read yet who did not write since. */
  unread?: number;
  /**
   * Keys separated by spaces. They are looked up while seats are handed out, so a key has no
   * effect unless that person is in the channel.
   */
  mutedBy?: string;
  /**
   * Closes the channel once its talk has been played, at the time of its last message.
   */
  isArchived?: true;
}

/**
 * A "*" belongs directly behind the key, and several people may carry it: "a* b* c" gives two
 * managers and one ordinary member.
 */
export const channels: readonly SeededChannel[] = [
  {
    name: "general",
    displayName: "전체",
    purpose: "회사 모두가 함께 보는 채널",
    header: "🏢 라운지 행사 안내 · 사내 위키 wiki.haeon.example",
    unread: 5,
  },
  { name: "notice", displayName: "공지사항", purpose: "회사 공지", postingPolicy: "restricted" },
  {
    name: "product",
    displayName: "제품 기획",
    purpose: "무엇을 왜 만드는지 정합니다",
    people: "seoyeon* minjun haeun jihun sua chaewon yuna daniel yerin",
  },
  {
    name: "frontend",
    displayName: "프런트엔드",
    purpose: "웹과 앱 화면을 만드는 사람들",
    people: "minjun* jiho* seoyeon woojin siwoo ian daniel haeun deploybot",
    unread: 2,
  },
  {
    name: "design",
    displayName: "디자인",
    people: "haeun* eunbyeol dain seoyeon minjun yuna emily",
  },
  {
    name: "release",
    displayName: "릴리스",
    purpose: "배포와 장애 대응",
    header: "온콜: 강도윤 · 문태윤",
    people: "taeyun* doyun seoyeon minjun jihun sua emily seojin deploybot calendarbot",
    unread: 3,
  },
  {
    name: "support",
    displayName: "고객지원",
    people: "nayeon* seoyeon minjun junseo sua jihun",
    unread: 1,
  },
  { name: "lunch", displayName: "점심 메뉴", purpose: "오늘 뭐 먹지" },
  { name: "random", displayName: "잡담", mutedBy: "seoyeon minjun", unread: 3 },
  {
    name: "leads",
    displayName: "리드 모임",
    visibility: "private",
    people: "seoyeon* geonwoo soyul jihun",
  },
  {
    name: "hiring",
    displayName: "프런트엔드 채용",
    visibility: "private",
    people: "soyul* minjun seoyeon jiho",
  },
  { name: "office-move", displayName: "사무실 이전", people: "serin* seoyeon minjun" },
  {
    name: "website-2025",
    displayName: "홈페이지 개편 2025",
    people: "seoyeon* minjun haeun eunbyeol yerin",
    isArchived: true,
  },
  {
    name: "running",
    displayName: "달리기 모임",
    purpose: "화·목 아침 7시, 강변",
    people: "daniel* yuna taeo",
  },
];
