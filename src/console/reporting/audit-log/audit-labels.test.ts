/*
 * Checks in both languages that event kinds sharing a label still get different names in the list
 * of choices.
 */
import { expect, it } from "vitest";
import { createTranslate } from "../../../language/translate";
import { auditEventTypeLabels, describeEventChoice } from "./audit-labels";

it.each(["ko", "en"] as const)(
  "calls no two kinds of event alike that are looked for apart (%s)",
  (language) => {
    const t = createTranslate(language, "Pellora");
    const names = Object.keys(auditEventTypeLabels).map((type) => describeEventChoice(t, type, language));
    // Keeps repeats only, so a failure shows the clashing names.
    expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
  },
);
