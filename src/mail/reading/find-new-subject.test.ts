/*
 * Marks of replies and forwards and doubled spaces make no new subject; a changed topic brings it
 * back whole, marks included.
 */
import { expect, it } from "vitest";
import { findNewSubject } from "./find-new-subject";

it.each([
  ["변경: 납품 회의 (목 9시)", "초대: 납품 회의 (화 10시)", "변경: 납품 회의 (목 9시)"],
  ["Re: 취소됨: 납품 회의", "납품 회의", "Re: 취소됨: 납품 회의"],
  ["RE: Fwd: [2] 견적", "Re:  [2] 견적", undefined],
  ["AW[2]: 회신：견적", "견적", undefined],
  ["Re: ", "견적", undefined],
])("%j below %j", (subject, heading, shown) => {
  expect(findNewSubject(subject, heading)).toBe(shown);
});
