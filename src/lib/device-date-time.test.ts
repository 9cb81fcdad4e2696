/*
 * Sends field values through parsing and formatting in Seoul's zone: an empty one passes through
 * null, and year 0002 keeps its minute.
 */
import { expect, it, vi } from "vitest";
import { formatDeviceDateTimeInput, parseDeviceDateTimeInput } from "./device-date-time";

it.each(["", "2026-06-15T10:00", "0002-12-31T15:00"])(
  "gives a field in Seoul back what stands in it: %j",
  (value) => {
    vi.stubEnv("TZ", "Asia/Seoul");
    const shown = formatDeviceDateTimeInput(parseDeviceDateTimeInput(value));
    vi.unstubAllEnvs();
    expect(shown).toBe(value);
  },
);
