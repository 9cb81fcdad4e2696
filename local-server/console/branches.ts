/*
 * Builds sample data for a company from forty shops and sixteen affiliates, handled by one loop
 * over their merged names. For an entry the loop hires staff, adds a team with two channels, joins
 * and seats the staff, plays one message into either channel and adds a user group. The order
 * matters: seats need the users that joining a team returns, and the messages are spoken by
 * somebody hired earlier. Remainders of the entry's position pick staff size, topic, visibility,
 * archiving, quota and group source, so moving an entry changes what it gets.
 */
import { randomUUID } from "node:crypto";
import type { AiUsageQuota } from "../../src/contracts/console/groups";
import { addChannel } from "../conversation/channels";
import { newSeat } from "../conversation/conversation";
import { play } from "../conversation/seed/talk/play";
import type { Company, Person } from "../core/company";
import { groupsIn, newGroup } from "../people/groups";
import { addPerson } from "../people/people";
import { Chance } from "../seed/chance";
import { founded, makeName } from "../seed/people";
import { joinTeam } from "../teams/members";
import { addTeam } from "../teams/team";

const shops = {
  suwon: "수원점",
  bundang: "분당점",
  pangyo: "판교점",
  ilsan: "일산점",
  incheon: "인천점",
  songdo: "송도점",
  bucheon: "부천점",
  anyang: "안양점",
  yongin: "용인점",
  dongtan: "동탄점",
  pyeongtaek: "평택점",
  hongdae: "홍대점",
  jamsil: "잠실점",
  yeouido: "여의도점",
  gwanghwamun: "광화문점",
  cheonan: "천안점",
  cheongju: "청주점",
  daejeon: "대전점",
  sejong: "세종점",
  jeonju: "전주점",
  gunsan: "군산점",
  gwangju: "광주점",
  mokpo: "목포점",
  suncheon: "순천점",
  yeosu: "여수점",
  daegu: "대구점",
  gumi: "구미점",
  pohang: "포항점",
  gyeongju: "경주점",
  ulsan: "울산점",
  changwon: "창원점",
  jinju: "진주점",
  seomyeon: "서면점",
  centum: "센텀시티점",
  gangneung: "강릉점",
  sokcho: "속초점",
  chuncheon: "춘천점",
  wonju: "원주점",
  jeju: "제주점",
  seogwipo: "서귀포점",
};

/**
 * These keys become team ids, mention names and username prefixes. Both tables are spread into one
 * object, so a key used in both would lose its shop name. The first entry here gets index 40,
 * after the forty shops.
 */
const affiliates = {
  logistics: "해온물류 남부권 통합배송센터 야간운영팀",
  icheon: "이천 공장",
  eumseong: "음성 제2공장",
  "call-center": "대전 상담센터",
  studio: "해온 디자인 스튜디오",
  academy: "해온 아카데미",
  foundation: "해온 청년창업지원재단",
  japan: "Haeon Japan K.K.",
  vietnam: "Haeon Vietnam Co., Ltd.",
  europe: "Haeon Europe Distribution & Logistics GmbH",
  "spring-2027": "2027 봄 행사 준비단",
  renewal: "전국 매장 새 단장 추진단",
  safety: "안전보건 협의체",
  partners: "협력사 품질 모임",
  franchise: "가맹점주 협의회",
  alumni: "해온 사우회",
};

const general = ["general", "일반", "본사 공지 확인했습니다."] as const;
const topics = [
  ["stock", "재고와 발주", "오늘 들어온 물량 확인했습니다."],
  ["shifts", "근무표", "다음 주 근무표 올렸습니다."],
  ["customers", "고객의 소리", "어제 받은 의견 정리했습니다."],
  ["safety", "안전 점검", "소화기 점검 끝났습니다."],
] as const;

const quotas: readonly AiUsageQuota[] = [
  { mode: "none", dailyLimit: null, priority: 0 },
  { mode: "requests", dailyLimit: 100, priority: 10 },
  { mode: "tokens", dailyLimit: 200_000, priority: 15 },
  { mode: "unlimited", dailyLimit: null, priority: 50 },
];

/**
 * Fills the house with shops and affiliates. Each has its own team, its own people and a group of them, and nobody
 * who talks is among them: only administrators come across them.
 */
export function seedBranches(company: Company): void {
  const chance = new Chance(11);
  // Starts with the display names already in the company and grows with each hire, so makeName is
  // handed the full set in use.
  const names = new Set([...company.people.values()].map(({ displayName }) => displayName));
  const hire = (username: string, title: string): Person => {
    const displayName = makeName(chance, names);
    names.add(displayName);
    const lastActiveAt = new Date(Date.now() - chance.between(1, 240) * 3_600_000).toISOString();
    const person = addPerson(company, {
      accountId: `account-${username}`,
      displayName,
      email: `${username}@haeon.example`,
      lastActiveAt,
    });
    person.profile.title = title;
    return person;
  };
  const administrator = hire("it-desk", "전산 관리자");

  Object.entries({ ...shops, ...affiliates }).forEach(([id, name], index) => {
    // The remainder gives two, three or four people: suwon (index 0) has two, bundang (1) three,
    // pangyo (2) four. Place 0 is the head, whose username ends in -1.
    const staff = Array.from({ length: 2 + (index % 3) }, (_, place) =>
      hire(`${id}-${place + 1}`, place === 0 ? "책임자" : "담당자"),
    );
    addTeam(company, { id, name });
    // The remainder is a valid position in topics, so the fallback merely satisfies the type
    // checker.
    const topic = topics[index % topics.length] ?? general;
    const channels = [general, topic].map(([channelName, displayName, text]) => {
      const isTopic = channelName !== "general";
      // The general channel stays public and open. Of the topic channels, index 2 is private,
      // index 4 is archived, and index 22 (mokpo) is both, since 22 % 5 is 2 and 22 % 9 is 4.
      const channel = addChannel(company, {
        id: randomUUID(),
        teamId: id,
        createdAt: founded,
        name: channelName,
        displayName,
        visibility: isTopic && index % 5 === 2 ? "private" : "public",
        archivedAt: isTopic && index % 9 === 4 ? company.startedAt : null,
      });
      return { channel, text };
    });
    // One administrator account gets a user in every team, but the loops below give it neither a
    // seat nor a place in the group.
    joinTeam(company, id, administrator.accountId, "system_admin");
    for (const [place, { accountId }] of staff.entries()) {
      const isHead = place === 0;
      const user = joinTeam(company, id, accountId, isHead ? "workspace_admin" : "member");
      for (const { channel } of channels) {
        // Seats are keyed by the id of the team user, whereas group members further down are keyed
        // by account id.
        channel.seats.set(user.id, { ...newSeat(founded), role: isHead ? "manager" : "member" });
      }
    }
    // The head speaks in both channels. The last argument grows with the position: 60 for suwon,
    // 120 for bundang.
    for (const { channel, text } of channels) play(company, channel, [[`${id}-1`, text]], 60 * (index + 1));

    // Index 6 is the first ldap group, whose members the admin routes refuse to change. Its quota
    // is the tokens one, as 6 % 4 is 2.
    const group = newGroup(company, {
      name: `${name} 담당`,
      mentionName: id,
      source: index % 7 === 6 ? "ldap" : "manual",
      aiUsageQuota: quotas[index % quotas.length],
    });
    for (const [place, { accountId }] of staff.entries()) {
      group.members.set(accountId, { role: place === 0 ? "manager" : "member", addedAt: company.startedAt });
    }
    groupsIn(company).push(group);
  });
}
