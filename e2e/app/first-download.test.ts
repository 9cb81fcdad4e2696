/*
 * Measures how many kB arrive before the sign-in and before a readable conversation, and holds
 * both against the limits for each language.
 */
import { expect } from "vitest";
import { downloadLimits, measureFirstScreens } from "../support/first-download";
import { journey } from "../support/journey";

journey.for(["ko", "en"] as const)(
  "the first screens come with little to download (%s)",
  async (language, { browser, server }) => {
    const limits = downloadLimits[language];
    const { signIn, reading } = await measureFirstScreens(browser, server, "김서연", language);
    // Soft, so that a sign-in over its limit does not hide the figure for reading.
    expect.soft(signIn, "kB until the sign-in shows").toBeLessThanOrEqual(limits.signIn);
    expect.soft(reading, "kB until a conversation can be read").toBeLessThanOrEqual(limits.reading);
  },
);
