/*
 * Holds the fortunes from which drawLots picks one at random for the fortune cookie game.
 */
import type { FortuneCookieResult } from "../../../src/contracts/mini-games";

/**
 * The pick uses the list's length, so entries can be added or removed freely, but one must remain:
 * randomInt throws for 0. Each text fills one line of the posted message and so should contain no
 * line break.
 */
export const fortuneCookies: readonly FortuneCookieResult[] = [
  {
    fortune: "미뤄 둔 일 하나가 생각보다 쉽게 풀립니다.",
    todayTask: "받은 편지함에서 가장 오래된 메일에 답하기",
    food: "따뜻한 잔치국수",
  },
  {
    fortune: "옆자리 동료의 한마디에 오늘의 답이 있습니다.",
    todayTask: "커피 한 잔 건네며 안부 묻기",
    food: "김치볶음밥",
  },
  {
    fortune: "작은 칭찬이 큰 파도가 되어 돌아옵니다.",
    todayTask: "고마운 사람에게 이모지 말고 문장으로 말하기",
    food: "바삭한 돈가스",
  },
  {
    fortune: "서두르지 않아도 제시간에 도착하는 날입니다.",
    todayTask: "점심 뒤에 10분 걷기",
    food: "비빔밥",
  },
  {
    fortune: "뜻밖의 질문이 프로젝트의 방향을 바꿉니다.",
    todayTask: "회의에서 한 번 더 “왜?”라고 물어보기",
    food: "매콤한 떡볶이",
  },
  {
    fortune: "정리한 책상만큼 머릿속도 맑아집니다.",
    todayTask: "쓰지 않는 탭 다섯 개 닫기",
    food: "샐러드와 통밀빵",
  },
  {
    fortune: "오늘 적어 둔 아이디어가 석 달 뒤의 당신을 도와줍니다.",
    todayTask: "떠오른 생각을 한 줄로 남기기",
    food: "순두부찌개",
  },
  {
    fortune: "기다리던 소식이 점심시간쯤 찾아옵니다.",
    todayTask: "물 한 잔 마시고 어깨 펴기",
    food: "시원한 물냉면",
  },
];
