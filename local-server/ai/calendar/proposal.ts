/*
 * Recognizes a question that asks for a calendar entry and turns it into a proposed event for
 * tomorrow. Other questions give undefined, which leaves them to the ordinary answer.
 */
import type { AssistantTurn } from "../../../src/contracts/ai/assistant";
import type { Person } from "../../core/company";
import { calendarOf, startOfToday } from "./calendar";
import { proposeEvent } from "./operations";

const day = 86_400_000;

/** What is offered to somebody who asks for an entry in their calendar, such as "내일 3시 회고 일정 등록해 줘". */
export function answerWithEvent(
  person: Person,
  question: string,
): Pick<AssistantTurn, "answer" | "sources" | "calendarAction"> | undefined {
  // Takes what stands before the first fitting "일정": "내일 3시 회고 일정 등록해 줘" gives "내일 3시 회고".
  const [, wish] = /^(.*?)\s*일정\S*\s*(?:등록|추가|잡아)/.exec(question) ?? [];
  if (wish === undefined) return undefined;
  if (
    !calendarOf(person).connections.some(
      ({ provider, writeEnabled }) => provider === "google" && writeEnabled,
    )
  )
    return { answer: "일정을 등록하려면 먼저 캘린더를 쓰기 권한으로 연결해 주세요.", sources: [] };
  // Words of time are removed and the rest is the title, here "회고".
  const title = wish.replace(/내일|오후|오전|\d{1,2}시(에)?/g, "").trim();
  if (title === "") {
    // No operation exists yet, so there is no id to confirm.
    const calendarAction = { status: "clarification", operationId: null, expiresAt: null } as const;
    return { answer: "어떤 일정인지 제목을 알려 주세요.", sources: [], calendarAction };
  }
  const asked = Number(/(\d{1,2})시/.exec(wish)?.[1] ?? 15);
  // Hours below 8 are moved to the afternoon: 3 becomes 15, while 10 stays. Without an hour it is
  // 15.
  const hour = asked < 8 ? asked + 12 : asked;
  const tomorrow = startOfToday() + day;
  const calendarAction = proposeEvent(person, title, tomorrow + hour * 3_600_000);
  return {
    answer: `내일 ${hour}시 ‘${title}’ 일정을 준비했습니다. 아직 캘린더에 쓰지 않았습니다.`,
    sources: [],
    calendarAction,
  };
}
