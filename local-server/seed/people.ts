/*
 * Holds the cast of the seeded company: people written out by hand, two bots, and colleagues made
 * up from lists of names. The colleagues come from a Chance with a fixed seed, so every start
 * gives the same ones. The keys are what the rest of the seed uses to refer to a person, so
 * changing one breaks the talk, channels and units that name it.
 */
import type { PresenceStatus } from "../../src/contracts/presence";
import { Chance } from "./chance";

interface SeededPerson {
  /** Makes the ids `account-…` and `user-…`, the user name and the address. */
  key: string;
  name: string;
  /**
   * Shown in the profile, and taken over as the position in the directory.
   */
  title: string;
  /**
   * Becomes the resting presence of the account.
   */
  presence: PresenceStatus;
  status?: readonly [emoji: string, text: string];
  /**
   * Marks a former member: the account is disabled, and the person is not among the talkers for
   * the older messages.
   */
  hasLeft?: true;
}

/** The people who talk. The first two are those whom the development sign-in offers. */
export const people: readonly SeededPerson[] = [
  { key: "seoyeon", name: "김서연", title: "제품 매니저", presence: "offline" },
  { key: "minjun", name: "박민준", title: "프런트엔드 개발자", presence: "offline" },
  {
    key: "haeun",
    name: "이하은",
    title: "제품 디자이너",
    presence: "active",
    status: ["🎨", "시안 작업 중"],
  },
  { key: "jihun", name: "최지훈", title: "백엔드 리드", presence: "active" },
  { key: "sua", name: "정수아", title: "QA 엔지니어", presence: "active" },
  { key: "doyun", name: "강도윤", title: "인프라 엔지니어", presence: "away", status: ["🚨", "온콜"] },
  { key: "yerin", name: "조예린", title: "마케팅 매니저", presence: "active" },
  { key: "siwoo", name: "윤시우", title: "안드로이드 개발자", presence: "active" },
  { key: "chaewon", name: "장채원", title: "데이터 분석가", presence: "away" },
  { key: "geonwoo", name: "임건우", title: "영업 팀장", presence: "offline", status: ["🚄", "부산 출장"] },
  { key: "soyul", name: "한소율", title: "인사 담당", presence: "active" },
  { key: "junseo", name: "오준서", title: "백엔드 개발자", presence: "active" },
  { key: "yuna", name: "서유나", title: "UX 리서처", presence: "active" },
  { key: "woojin", name: "신우진", title: "iOS 개발자", presence: "offline" },
  {
    key: "nayeon",
    name: "권나연",
    title: "고객지원 리드",
    presence: "active",
    status: ["🎧", "고객 통화 중"],
  },
  { key: "taeo", name: "황태오", title: "보안 엔지니어", presence: "active" },
  { key: "jiho", name: "안지호", title: "프런트엔드 개발자", presence: "active" },
  { key: "dain", name: "송다인", title: "콘텐츠 디자이너", presence: "away" },
  { key: "hyunwoo", name: "전현우", title: "재무 담당", presence: "active" },
  { key: "gaeun", name: "홍가은", title: "법무 담당", presence: "offline" },
  { key: "jaeyun", name: "유재윤", title: "데이터 엔지니어", presence: "active" },
  { key: "eunbyeol", name: "고은별", title: "브랜드 디자이너", presence: "offline", status: ["🌴", "휴가"] },
  { key: "taeyun", name: "문태윤", title: "SRE", presence: "active" },
  { key: "serin", name: "양세린", title: "구매 담당", presence: "offline" },
  { key: "ian", name: "손이안", title: "인턴", presence: "active" },
  { key: "haram", name: "배하람", title: "파트너십 매니저", presence: "away" },
  { key: "haneulbyeol", name: "남궁하늘별", title: "사업개발 매니저", presence: "active" },
  {
    key: "alexandra",
    name: "Alexandra Papadopoulos-Richardson",
    title: "Director of International Partnerships",
    presence: "active",
    status: ["🌍", "Working from Athens this week"],
  },
  { key: "daniel", name: "Daniel Okafor", title: "Staff Engineer", presence: "active" },
  { key: "emily", name: "Emily Watanabe", title: "Localization Lead", presence: "offline" },
  { key: "bjorn", name: "Björn Lindqvist", title: "Solutions Architect", presence: "away" },
  { key: "seojin", name: "백서진", title: "전 마케팅 담당", presence: "offline", hasLeft: true },
];

/**
 * Kept apart from the people because their accounts are of kind "bot" and their user ids begin
 * with `bot-`.
 */
export const bots = [
  { key: "deploybot", name: "배포봇" },
  { key: "calendarbot", name: "일정 알리미" },
] as const;

/**
 * Spreading the string gives one surname per character.
 */
const surnames = [..."김이박최정강조윤장임한오서신권황안송전홍유고문양손배백허남심노하곽성차주우구민"];
const givenNames =
  "가람 나래 다온 도현 라온 미르 보람 서준 선우 세아 소담 수현 아라 연우 예준 우주 유진 은우 재민 정아 준호 지안 지우 찬영 채은 태리 하준 한결 해솔 현서".split(
    " ",
  );
const titles = ["매장 운영", "물류 담당", "생산 관리", "품질 관리", "매장 매니저", "고객 상담"];

/** A name that nobody has yet. */
export function makeName(chance: Chance, taken: ReadonlySet<string>): string {
  // 39 surnames and 30 given names allow 1170 different names. A taken name leads to another draw,
  // so the call would never return normally once all were taken; the 118 needed here stay far
  // below that.
  const name = chance.pick(surnames) + chance.pick(givenNames);
  return taken.has(name) ? makeName(chance, taken) : name;
}

function makeColleagues(count: number): SeededPerson[] {
  // Names, titles and presences all draw from this one sequence, so an added draw or a longer list
  // changes the colleagues that follow.
  const chance = new Chance(7);
  const names = new Set<string>();
  // The loop runs until the set has reached the count; makeName gets the same set, so each round
  // adds one name.
  while (names.size < count) names.add(makeName(chance, names));
  // The set keeps the order of insertion, so the keys run from c1 to c118. Presence is weighted by
  // repetition: two of five entries are active, one is away and two are offline.
  return [...names].map((name, index) => ({
    key: `c${index + 1}`,
    name,
    title: chance.pick(titles),
    presence: chance.pick(["active", "active", "away", "offline", "offline"] as const),
  }));
}

/** The rest of the company: they seldom write, and make the long lists long. */
export const colleagues: readonly SeededPerson[] = makeColleagues(118);

/** When the company began. */
export const founded = "2024-03-04T00:00:00.000Z";
