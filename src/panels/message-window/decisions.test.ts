/*
 * Runs both decision functions through tables whose rows change at most two facts of a base case,
 * so a failing row points to the rule that broke.
 */
import { expect, test } from "vitest";
import { chooseMessagePipMode, decideMessagePipAction } from "./decisions";

const browser = { hasDocumentPip: true, hasVideoPip: true, embedded: false, mobile: false };

test.each([
  [browser, "document"],
  [{ ...browser, hasDocumentPip: false }, "canvas"],
  [{ ...browser, hasDocumentPip: false, hasVideoPip: false }, undefined],
  [{ ...browser, embedded: true }, undefined],
  [{ ...browser, mobile: true }, undefined],
])("%o gets the window %s", (facts, mode) => {
  expect(chooseMessagePipMode(facts)).toBe(mode);
});

/**
 * Changing any one of these four facts gives "none"; "close" needs a visible page and an open
 * window together.
 */
const away = { enabled: true, hasUserGesture: true, isOpen: false, isVisible: false };

test.each([
  [away, "open"],
  [{ ...away, hasUserGesture: false }, "none"],
  [{ ...away, enabled: false }, "none"],
  [{ ...away, isOpen: true }, "none"],
  [{ ...away, isVisible: true }, "none"],
  [{ ...away, isVisible: true, isOpen: true }, "close"],
])("%o means %s", (now, action) => {
  expect(decideMessagePipAction(now)).toBe(action);
});
