/*
 * Tests followPushNavigation and dropPush with a fake plugin and examines the state of a test app.
 * By default the plugin reports one pending mention, finds its target and confirms its completion;
 * the tests replace single answers. They cover a change of server and team, targets that the
 * notification carries, failed lookups, dropping, and notifications that overtake one another.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { aSession, createTestApp, headquarters, laboratory } from "../test-app";
import { dropPush, followPushNavigation } from "./push-navigation";

/**
 * vi.mock is moved above the imports, and vi.hoisted moves this object up with it, so that the
 * factory can refer to it.
 */
const plugin = vi.hoisted(() => ({
  getPushNavigation: vi.fn(),
  addListener: vi.fn(),
  requestJson: vi.fn(),
  switchTeam: vi.fn(),
  selectServer: vi.fn(),
  completePushNavigation: vi.fn(),
}));
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getNativePlugin: () => plugin,
}));

const { serverId } = headquarters;
const push = { pending: true, serverId, eventId: "event-0001", kind: "mention" };
const target = {
  organizationId: "team",
  conversation: { id: "general", kind: "channel" },
  message: { id: "1b4e28ba-2fa1-41d2-883f-0016d3cca427", sequence: 7 },
};
const event = { ...target, eventId: push.eventId, kind: push.kind, notification: { title: "t", body: "b" } };

beforeEach(() => {
  // Removes implementations as well as recorded calls, so the defaults have to be set again after
  // it.
  vi.resetAllMocks();
  plugin.getPushNavigation.mockResolvedValue(push);
  plugin.addListener.mockResolvedValue({ remove: vi.fn() });
  plugin.requestJson.mockResolvedValue({ status: 200, body: event });
  plugin.completePushNavigation.mockResolvedValue({ completed: true });
});

async function follow(app = createTestApp()) {
  followPushNavigation(app);
  // Waits for a final status. A test whose notification stays in a waiting status cannot use this
  // helper, as it would time out.
  await vi.waitFor(() => expect(["resolved", "failed"]).toContain(app.state.pushNavigationStatus));
  return app;
}

it("goes to the server and the team of a notification before it opens", async () => {
  const app = createTestApp();
  app.patch({ registry: { ...app.state.registry, activeServerId: laboratory.serverId } });
  // Leaves behind what the chosen server's session would: another team, and a resolvedServerId
  // that matches. Without the match, findObstacle would answer "unknown-session" and the search
  // would not go on.
  plugin.selectServer.mockImplementation(async () => {
    app.patch({ session: aSession({ organizationId: "others" }), resolvedServerId: serverId });
    return { ...app.state.registry, activeServerId: serverId };
  });
  plugin.switchTeam.mockResolvedValue(aSession());
  await follow(app);
  expect(plugin.switchTeam).toHaveBeenCalledWith({ serverId, teamId: "team" });
  // Comparing the whole list proves a single completion: the first search, which merely selected
  // the server, made none.
  expect(plugin.completePushNavigation.mock.calls).toEqual([
    [{ opened: true, serverId, eventId: push.eventId }],
  ]);
  expect(app.state).toMatchObject({ pushTarget: target, pendingPush: undefined, sessionGeneration: 1 });
});

it("asks the server for nothing that the notification says itself", async () => {
  plugin.getPushNavigation.mockResolvedValue({ ...push, target });
  expect((await follow()).state.pushTarget).toMatchObject(target);
  expect(plugin.requestJson).not.toHaveBeenCalled();
});

// A 410 is a definite answer, so the notification is completed and leaves the state. A body for
// event-0002 or a 500 throws instead, and pendingPush stays.
it.each([
  ["has expired", { status: 410, body: null }, "만료되었거나", undefined],
  [
    "is of another event",
    { status: 200, body: { ...event, eventId: "event-0002" } },
    "올바르지 않습니다",
    push,
  ],
  ["cannot be looked up", { status: 500, body: null }, "(500)", push],
])("tells of a notification that %s", async (_, answer, told, pendingPush) => {
  plugin.requestJson.mockResolvedValue(answer);
  const { errorMessage, ...state } = (await follow()).state;
  expect(errorMessage).toContain(told);
  expect(state.pendingPush).toEqual(pendingPush);
});

it("lets the person drop a notification that keeps failing", async () => {
  plugin.requestJson.mockRejectedValue(new Error("offline"));
  const app = await follow();
  await dropPush(app);
  expect(plugin.completePushNavigation).toHaveBeenCalledWith({ serverId, eventId: push.eventId });
  expect(app.state).toMatchObject({ pendingPush: undefined, errorMessage: undefined });
});

it("opens the latest notification when another one is tapped meanwhile", async () => {
  // Holds the resolvers, so that the test decides when each lookup ends: index 0 belongs to the
  // first notification, index 1 to the second.
  const answers: ((answer: unknown) => void)[] = [];
  plugin.requestJson.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const app = createTestApp();
  followPushNavigation(app);
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  plugin.getPushNavigation.mockResolvedValue({ ...push, eventId: "event-0002" });
  // Calls the callback that was given to addListener, as the plugin does for another tap.
  plugin.addListener.mock.calls[0]?.[1]();
  await vi.waitFor(() => expect(answers).toHaveLength(2));

  // The older lookup is answered first, yet its search has been replaced, so it ends before
  // completing anything. That leaves the one completion expected below.
  answers[0]?.({ status: 200, body: event });
  answers[1]?.({ status: 200, body: { ...event, eventId: "event-0002" } });
  await vi.waitFor(() => expect(app.state.pushTarget?.eventId).toBe("event-0002"));
  expect(plugin.completePushNavigation).toHaveBeenCalledTimes(1);
});

it("keeps a notification that was tapped offline while the answer for an older one was on its way", async () => {
  let answer = (_: unknown) => {};
  plugin.requestJson.mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  const app = createTestApp();
  followPushNavigation(app);
  await vi.waitFor(() => expect(plugin.requestJson).toHaveBeenCalled());
  // Being offline keeps a second search from starting and replacing the first. The older search
  // must therefore be ended by the reading of the newer notification alone.
  app.patch({ session: aSession({ online: false, accessExpiresAt: null }) });
  const newer = { ...push, eventId: "event-0002" };
  plugin.getPushNavigation.mockResolvedValue(newer);
  plugin.addListener.mock.calls[0]?.[1]();
  await vi.waitFor(() => expect(app.state.pendingPush).toEqual(newer));

  answer({ status: 200, body: event });
  // A timer fires after the waiting promise callbacks, so the late answer has been dealt with
  // before the state is examined.
  await new Promise((resolve) => setTimeout(resolve));
  expect(app.state).toMatchObject({ pendingPush: newer, pushNavigationStatus: "waiting-network" });
});
