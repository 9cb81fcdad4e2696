import { afterEach, expect, test, vi } from "vitest";
import { getUserProfile } from "../../api/account";
import { createTestCore } from "../../core/test-core";
import { forgetProfile, openProfilePopover, placeProfilePopover, profilePopover } from "./open-profile";

vi.mock("../../api/account");

afterEach(() => vi.unstubAllGlobals());

const page = { width: 1000, height: 800 };

test.each([
  ["beside a name", { left: 300, right: 380, top: 200 }, false, { left: 390, top: 200 }],
  ["left of a name near the right edge", { left: 700, right: 780, top: 200 }, false, { left: 360, top: 200 }],
  ["above the lower edge", { left: 300, right: 380, top: 700 }, false, { left: 390, top: 300 }],
  ["below the header", { left: 300, right: 380, top: 10 }, false, { left: 390, top: 68 }],
  ["the own one below its button", { left: 900, right: 990, top: 10 }, true, { left: 688, top: 48 }],
])("a profile opens %s", (_, edges, isOwn, place) => {
  expect(placeProfilePopover({ ...edges, bottom: 40 }, isOwn, page)).toEqual(place);
});

test("an answer that comes too late opens no profile again", async () => {
  const core = createTestCore();
  vi.stubGlobal("innerWidth", page.width);
  vi.stubGlobal("innerHeight", page.height);
  let fail = () => {};
  vi.mocked(getUserProfile).mockReturnValue(
    new Promise((_, reject) => {
      fail = () => reject(new Error("refused"));
    }),
  );
  const opening = openProfilePopover(core, "colleague", {
    getBoundingClientRect: () => ({ left: 0, right: 0, top: 0, bottom: 0 }),
  });
  expect(profilePopover.get(core).shown?.status).toBe("loading");
  forgetProfile(core);
  fail();
  await opening;
  expect(profilePopover.get(core).shown).toBeUndefined();
});
