/*
 * Checks proposed addresses and their validity together, for accents, Hangul, outer spaces and
 * overlong names.
 */
import { expect, it } from "vitest";
import { isTeamUrl, slugifyTeamName } from "./team-url";

// The fourth name becomes 81 characters; the cut to 80 leaves a hyphen at the end, which
// `isTeamUrl` refuses.
it.each([
  ["Résumé Team", "re-sume-team", true],
  ["제품 개발팀", "", false],
  ["  QA & Release!  ", "qa-release", true],
  [`${"a".repeat(79)} b`, `${"a".repeat(79)}-`, false],
  ["a", "a", false],
])("proposes for %j the address %j", (name, url, isValid) => {
  expect(slugifyTeamName(name)).toBe(url);
  expect(isTeamUrl(url)).toBe(isValid);
});
