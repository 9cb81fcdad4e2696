/*
 * Checks the manual's real catalogue, and the guides that describeTopic makes from it, against the
 * numbering that the guide's ranges are written for. The catalogue and picture checks catch edits
 * to the data, and the table of topics catches boundaries that have slipped.
 */
import { readdirSync } from "node:fs";
import { expect, it } from "vitest";
import { topics } from "../../../../public/manual/catalog.json";
import { describeTopic } from "./guide";

/**
 * In catalogue order. The running sums end the guide's ranges: 10, 23, 31, 45 and so on to 170.
 * One range may span several sections, as 100 to 122 does with 8, 7 and 8.
 */
const sectionSizes = [10, 13, 8, 14, 7, 13, 11, 11, 7, 5, 8, 7, 8, 7, 8, 17, 16];

function describe(number: number) {
  const topic = topics[number - 1];
  if (!topic) throw new Error(`There is no topic ${number}`);
  return describeTopic(topic);
}

it("has 170 topics, in sections that the guide's ranges follow", () => {
  // Numbers must run from 1 without gaps, since describe takes topic n from index n - 1.
  expect(topics.map(({ number }) => number)).toEqual(topics.map((_, index) => index + 1));
  const sections = [...new Set(topics.map(({ section }) => section))];
  const sizes = sections.map((name) => topics.filter(({ section }) => section === name).length);
  expect(sizes).toEqual(sectionSizes);
  expect(new Set(topics.map(({ title }) => title)).size).toBe(170);
});

it("has the picture of every topic", () => {
  const pictures = readdirSync("public/manual/screens");
  // Comparing the topics themselves with an empty list makes a failure name those without a
  // picture.
  expect(topics.filter(({ screen }) => !pictures.includes(`${screen}.jpg`))).toEqual([]);
});

// Topic 5 needs a path of its own, as its range has another. 121 and 122 share a range but not
// their advice on trouble.
it.each([
  [5, "모든 사용자", "왼쪽 팀 레일", "역할을 확인", "연결 상태"],
  [11, "모든 사용자", "프로필 메뉴 → 설정", "역할을 확인", "연결 상태"],
  [87, "파일 접근 권한이 있는 사용자", "메시지의 첨부 파일", "원본 메시지", "연결 상태"],
  [121, "AI 사용 권한이 있는 사용자", "상단 AI 버튼 → AI 도우미", "AI 기능을 허용", "AI 제공자"],
  [122, "AI 사용 권한이 있는 사용자", "상단 AI 버튼 → AI 도우미", "AI 기능을 허용", "저장 버튼"],
  [139, "슈퍼 관리자", "시스템 콘솔 → AI 설정", "슈퍼 관리자만", "저장 버튼"],
  [155, "설치·운영 담당자", "서버 운영 환경", "운영 권한", "서비스 로그"],
])(
  "tells for topic %i who may use it, where, and what to do when it fails",
  (number, audience, path, permission, trouble) => {
    const guide = describe(number);
    expect(guide.audience).toBe(audience);
    expect(guide.path).toContain(path);
    expect(guide.steps).toHaveLength(3);
    expect(guide.permission).toContain(permission);
    expect(guide.trouble).toContain(trouble);
  },
);
