/*
 * Runs the shared field schemas against tables of input and expected output. Each row is parsed by
 * its field, and the result is either the changed text or a marker for refusal, so one assertion
 * covers both outcomes. A new case needs only a row, and a new field only another table.
 */
import { describe, expect, test } from "vitest";
import {
  ClockTime,
  DateTime,
  ExternalImageUrl,
  HexColor,
  IdString,
  OffsetDateTime,
  SafeLink,
  shownName,
  TimeZoneName,
  text,
} from "./fields";

/**
 * A symbol equals no string, so a refusal cannot be mistaken for a field that returns "", as
 * `shownName` and `SafeLink` do.
 */
const refused = Symbol("refused");

describe.each([
  {
    name: "IdString",
    field: IdString,
    cases: [
      [" a ", "a"],
      ["   ", refused],
      ["x".repeat(128), "x".repeat(128)],
      ["x".repeat(129), refused],
    ],
  },
  {
    name: "shownName",
    field: shownName(text(0, 80)),
    cases: [
      ["견적\u202efdp.exe", "견적fdp.exe"],
      ["\u2067김서연\u2069", "김서연"],
      ["보고서.pdf".normalize("NFD"), "보고서.pdf"],
      ["\u200b\u2060", "?"],
      ["\u3164", "?"],
      ["", ""],
      ["가족 👨‍👩‍👧 ❤️", "가족 👨‍👩‍👧 ❤️"],
      ["می\u200cخواهم", "می\u200cخواهم"],
    ],
  },
  {
    name: "DateTime",
    field: DateTime,
    cases: [
      ["2026-02-28T09:00Z", "2026-02-28T09:00Z"],
      ["2026-02-28T09:00:00.123456Z", "2026-02-28T09:00:00.123456Z"],
      ["2024-02-29T09:00:00Z", "2024-02-29T09:00:00Z"],
      ["2026-02-29T09:00:00Z", refused],
      ["2026-02-28T09:00:00+09:00", refused],
      ["2026-02-28", refused],
    ],
  },
  {
    name: "OffsetDateTime",
    field: OffsetDateTime,
    cases: [
      ["2026-02-28T09:00+09:00", "2026-02-28T09:00+09:00"],
      ["2026-02-28T09:00", refused],
    ],
  },
  {
    name: "ExternalImageUrl",
    field: ExternalImageUrl,
    cases: [
      ["HTTPS://img.example.com:8443/a.png", "https://img.example.com:8443/a.png"],
      ["http://img.example.com/a.png", refused],
      ["https://10.0.0.1/a.png", refused],
      ["https://[::1]/a.png", refused],
      ["https://intranet/a.png", refused],
      ["https://files.internal/a.png", refused],
      ["https://me@img.example.com/a.png", refused],
    ],
  },
  {
    name: "SafeLink",
    field: SafeLink,
    cases: [
      ["", ""],
      [" /help?x=1 ", "/help?x=1"],
      ["//evil.example.com", refused],
      ["/\\evil.example.com", refused],
      ["https://10.0.0.1:8443/x", "https://10.0.0.1:8443/x"],
      ["https://me@example.com", refused],
      ["javascript:alert(1)", refused],
    ],
  },
  {
    name: "HexColor",
    field: HexColor,
    cases: [
      ["#a1b2c3", "#A1B2C3"],
      ["#abc", refused],
      ["a1b2c3", refused],
    ],
  },
  {
    name: "TimeZoneName",
    field: TimeZoneName,
    cases: [
      ["Asia/Seoul", "Asia/Seoul"],
      ["Etc/GMT+9", "Etc/GMT+9"],
      ["Asia//Seoul", refused],
      ["/Asia", refused],
    ],
  },
  {
    name: "ClockTime",
    field: ClockTime,
    cases: [
      ["23:59", "23:59"],
      ["9:00", refused],
      ["24:00", refused],
    ],
  },
])("$name", ({ field, cases }) => {
  // The tables mix strings and the symbol, so the cast tells the compiler that every row is a pair
  // of input and expected output.
  test.each(cases as [string, string | typeof refused][])("%s", (input, output) => {
    const result = field.safeParse(input);
    // `toBe` compares the strings exactly, so a Korean name left in separate parts would fail
    // although it looks the same on the screen.
    expect(result.success ? result.data : refused).toBe(output);
  });
});
