/*
 * Runs saveDirectMessageOrder against a mocked API and checks which order ends up in the core's
 * state when something else happens around the save. The cases are a refusal while a conversation
 * is added, a different order on the server, a second move before the first is stored, and a late
 * start-up record. Each test sets its own answers for the two mocked calls, and controls their
 * timing where the outcome depends on it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { getBootstrap } from "../../api/bootstrap";
import { updateSidebarDirectMessageOrder } from "../../api/sidebar";
import { reloadBootstrap } from "../../core/team/load";
import { aDirectMessage, createTestCore } from "../../core/test-core";
import { saveDirectMessageOrder } from "./direct-message-order";

vi.mock("../../api/bootstrap");
vi.mock("../../api/sidebar");

afterEach(() => vi.unstubAllGlobals());

test("a failed order of direct messages keeps a conversation that began meanwhile", async () => {
  const core = createTestCore({ directMessages: [aDirectMessage("one"), aDirectMessage("two")] });
  const directMessages = () => core.state.team.bootstrap.directMessages.map(({ id }) => id);
  let fail = () => {};
  vi.mocked(updateSidebarDirectMessageOrder).mockReturnValue(
    new Promise((_, reject) => {
      // A promise runs its executor at once, so this is the real reject before the save begins,
      // and the test decides when the refusal comes.
      fail = () => reject(new Error("refused"));
    }),
  );
  vi.mocked(getBootstrap).mockResolvedValue(core.state.team.bootstrap);
  const saved = saveDirectMessageOrder(core, ["two", "one"]);
  // Checked before anything is awaited: the new order has to show without waiting for the server.
  expect(directMessages()).toEqual(["two", "one"]);
  core.patch("team", ({ bootstrap }) => ({
    bootstrap: { ...bootstrap, directMessages: [aDirectMessage("new"), ...bootstrap.directMessages] },
  }));
  fail();
  await saved;
  // The undo reorders the current list instead of putting the old one back, so "new" survives; it
  // ends up behind the two whose order is restored.
  expect(directMessages()).toEqual(["one", "two", "new"]);
});

test("moving one direct message leaves the order that another device has given to the others", async () => {
  const conversations = ["one", "two", "three", "four"].map((id) => aDirectMessage(id));
  const core = createTestCore({ directMessages: conversations });
  const directMessages = conversations.toReversed();
  vi.mocked(getBootstrap).mockResolvedValue({ ...core.state.team.bootstrap, directMessages });
  vi.mocked(updateSidebarDirectMessageOrder).mockImplementation(async (ids) =>
    ids.map((id) => aDirectMessage(id)),
  );
  // Only "one" moves here, to just behind "three". Repeated on the server's four, three, two, one,
  // that gives four, three, one, two.
  await saveDirectMessageOrder(core, ["two", "three", "one", "four"]);
  expect(core.state.team.bootstrap.directMessages.map(({ id }) => id)).toEqual([
    "four",
    "three",
    "one",
    "two",
  ]);
});

test("a conversation that is moved on before its last step is saved arrives where it was moved", async () => {
  const conversations = ["one", "two", "three"].map((id) => aDirectMessage(id));
  const core = createTestCore({ directMessages: conversations });
  let stored = conversations;
  vi.mocked(getBootstrap).mockImplementation(async () => ({
    ...core.state.team.bootstrap,
    directMessages: stored,
  }));
  vi.mocked(updateSidebarDirectMessageOrder).mockImplementation(async (ids) => {
    stored = ids.map((id) => aDirectMessage(id));
    return stored;
  });
  // Both calls start in the same turn, so the second takes the order shown by the first as its
  // starting point and moves "one" from there past "three".
  const steps = [
    ["two", "one", "three"],
    ["two", "three", "one"],
  ].map((order) => saveDirectMessageOrder(core, order));
  await Promise.all(steps);
  for (const list of [stored, core.state.team.bootstrap.directMessages]) {
    expect(list.map(({ id }) => id)).toEqual(["two", "three", "one"]);
  }
});

test("a start-up record asked for before the order was saved does not bring back the old one", async () => {
  const core = createTestCore({ directMessages: [aDirectMessage("one"), aDirectMessage("two")] });
  const old = core.state.team.bootstrap;
  const asked: ((answer: typeof old) => void)[] = [];
  vi.mocked(getBootstrap).mockImplementation(() => new Promise((resolve) => asked.push(resolve)));
  vi.mocked(updateSidebarDirectMessageOrder).mockImplementation(async (ids) =>
    ids.map((id) => aDirectMessage(id)),
  );
  const saved = saveDirectMessageOrder(core, ["two", "one"]);
  const reloaded = reloadBootstrap(core);
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  // The save cannot finish without its own record, so the second request must be the save's and
  // the first the reload's.
  asked[1]?.(old);
  await saved;
  // The reload now gets a record that still has the old order, after the new one has been saved.
  asked[0]?.(old);
  await reloaded;
  expect(core.state.team.bootstrap.directMessages.map(({ id }) => id)).toEqual(["two", "one"]);
});
