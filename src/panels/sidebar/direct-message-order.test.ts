import { afterEach, expect, test, vi } from "vitest";
import { updateSidebarDirectMessageOrder } from "../../api/sidebar";
import { aDirectMessage, createTestCore } from "../../core/test-core";
import { directMessageOrder, saveDirectMessageOrder } from "./direct-message-order";

vi.mock("../../api/sidebar");

afterEach(() => vi.unstubAllGlobals());

test("a failed order of direct messages keeps a conversation that began meanwhile", async () => {
  const core = createTestCore({ directMessages: [aDirectMessage("one"), aDirectMessage("two")] });
  const directMessages = () => core.state.team.bootstrap.directMessages.map(({ id }) => id);
  let fail = () => {};
  vi.mocked(updateSidebarDirectMessageOrder).mockReturnValue(
    new Promise((_, reject) => {
      fail = () => reject(new Error("refused"));
    }),
  );
  const saved = saveDirectMessageOrder(core, ["two", "one"]);
  expect(directMessages()).toEqual(["two", "one"]);
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, directMessages: [aDirectMessage("new"), ...bootstrap.directMessages] },
  }));
  fail();
  await saved;
  expect(directMessages()).toEqual(["one", "two", "new"]);
  expect(directMessageOrder.get(core).isSaving).toBe(false);
});
