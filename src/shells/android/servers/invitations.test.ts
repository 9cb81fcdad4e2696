import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { MobileCore } from "../mobile-core";
import { followInvitations, takeInvitedAddress } from "./invitations";

const plugin = vi.hoisted(() => ({ getLaunchUrl: vi.fn(), addListener: vi.fn() }));
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getNativePlugin: () => plugin,
}));

const url = "pellora://server/add?url=https://chat.haeon.example";
const serverUrl = "https://chat.haeon.example";
const missing = Object.assign(new Error("App"), { code: "UNIMPLEMENTED" });

beforeEach(() => {
  const stored = new Map<string, string>();
  vi.stubGlobal("sessionStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
  });
  plugin.addListener.mockResolvedValue({ remove: vi.fn() });
});
afterEach(() => vi.unstubAllGlobals());

async function openApp(): Promise<MobileCore> {
  const app = new MobileCore();
  followInvitations(app);
  await new Promise((resolve) => setTimeout(resolve));
  return app;
}

it("invites once with the link that opened the app, however often its screen comes back", async () => {
  plugin.getLaunchUrl.mockResolvedValue({ url });
  const app = await openApp();
  expect(app.state).toMatchObject({ invitation: { serverUrl }, settingsOpen: true });
  takeInvitedAddress(app);
  expect(app.state).toMatchObject({ invitation: undefined, serverUrl });

  const opened = await openApp();
  expect(opened.state).toMatchObject({ invitation: undefined, settingsOpen: false });
  plugin.addListener.mock.lastCall?.[1]({ url });
  expect(opened.state.invitation).toEqual({ serverUrl });
  plugin.addListener.mock.lastCall?.[1]({ url: `${url}/join` });
  expect(opened.state).toMatchObject({
    invitation: undefined,
    errorMessage: "안전하지 않거나 올바르지 않은 서버 초대 링크를 차단했습니다.",
  });
});

it.each([
  ["nothing of an app that takes no links", missing, undefined],
  ["that the link is not known", new Error("?"), "앱을 연 서버 초대 링크를 확인하지 못했습니다."],
])("says %s", async (_, failure, errorMessage) => {
  plugin.getLaunchUrl.mockRejectedValue(failure);
  expect((await openApp()).state.errorMessage).toBe(errorMessage);
});
