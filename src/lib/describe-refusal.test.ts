/*
 * Shows that being an HttpError is not enough: the 502 is one too, yet its bare status text gives
 * way to the caller's fallback, as does the browser's TypeError.
 */
import { expect, test } from "vitest";
import { HttpError } from "../api/request";
import { describeRefusal } from "./describe-refusal";

test.each([
  [
    "the server's own words",
    new HttpError(409, "CHANNEL_EXISTS", "같은 이름의 채널이 있습니다."),
    "같은 이름의 채널이 있습니다.",
  ],
  [
    "a proxy's bare number while the server restarts",
    new HttpError(502, "HTTP_ERROR", "Request failed with 502"),
    "실패",
  ],
  ["what the browser says of a lost connection", new TypeError("Failed to fetch"), "실패"],
])("%s", (_, failure, said) => {
  expect(describeRefusal(failure, "실패")).toBe(said);
});
