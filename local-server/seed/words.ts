import type { Chance } from "./chance";

const words: Readonly<Record<string, readonly string[]>> = {
  room: ["한강 회의실", "남산 회의실", "라운지", "집중실 2", "북악 회의실"],
  thing: [
    "알림 설정",
    "검색 개선",
    "가입 화면",
    "정산",
    "권한 관리",
    "파일 미리보기",
    "모바일 홈",
    "결제 연동",
    "온보딩",
    "다국어",
  ],
  number: ["12", "27", "58", "103", "214", "377"],
  day: ["월요일", "화요일", "수요일", "목요일", "금요일"],
  food: ["김치찌개", "쌀국수", "돈가스", "샐러드", "칼국수", "순두부", "초밥", "제육볶음"],
};

/** Puts a word in the place of each `{…}`, and the same one wherever it stands again. */
export function fillIn(text: string, chance: Chance, chosen: Map<string, string>): string {
  return text.replace(/\{(\w+)\}/g, (_, kind: string) => {
    const word = chosen.get(kind) ?? chance.pick(words[kind] ?? [kind]);
    chosen.set(kind, word);
    return word;
  });
}
