/*
 * Checks the typing line in Korean and English for nobody, one, two and three people.
 */
import { expect, test } from "vitest";
import { formatTypingText } from "./typing-text";

// "선생님" already ends with the honorific and must not get a second one, while "Kim" gets it in
// Korean only.
test.each([
  [[], "", ""],
  [["이준호"], "이준호님이 메시지를 작성 중입니다…", "이준호 is typing…"],
  [["선생님", "Kim"], "선생님과 Kim님이 메시지를 작성 중입니다…", "선생님 and Kim are typing…"],
  [["이준호", "Kim", "Lee"], "이준호님 외 2명이 메시지를 작성 중입니다…", "이준호 and 2 others are typing…"],
])("says who is writing: %s", (names, korean, english) => {
  expect([formatTypingText(names, "ko"), formatTypingText(names, "en")]).toEqual([korean, english]);
});
