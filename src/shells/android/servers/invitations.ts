import type { KnownText } from "../../../language/texts";
import { holdListener } from "../../../lib/hold-listener";
import { getNativeErrorCode, getNativePlugin } from "../../../lib/native-plugins";
import { readStorageItem, writeStorageItem } from "../../../lib/storage";
import type { MobileCore } from "../mobile-core";
import { parseServerInviteLink } from "./invite-link";

const launchLinkKey = "pellora:launch-link";

function takeLink(app: MobileCore, link: string): void {
  try {
    const invitation = parseServerInviteLink(link);
    app.patch({ invitation, discovery: undefined, errorMessage: undefined, settingsOpen: true });
  } catch {
    const errorMessage: KnownText = "안전하지 않거나 올바르지 않은 서버 초대 링크를 차단했습니다.";
    app.patch({ invitation: undefined, errorMessage });
  }
}

/** Takes the invitations that open the app, or arrive while it runs; returns the end. */
export function followInvitations(app: MobileCore): () => void {
  const { signal, apply } = app.guards.latest("invitations");
  const plugin = getNativePlugin("App");
  const failWith = (errorMessage: KnownText) => (error: unknown) => {
    // An app without the plug-in takes no links at all.
    if (getNativeErrorCode(error) !== "UNIMPLEMENTED") apply(() => app.patch({ errorMessage }));
  };

  plugin.getLaunchUrl().then((launch) => {
    // The app names the same link for as long as it runs, each time when this screen comes back.
    if (!launch?.url || launch.url === readStorageItem("tab", launchLinkKey)) return;
    apply(() => {
      writeStorageItem("tab", launchLinkKey, launch.url);
      takeLink(app, launch.url);
    });
  }, failWith("앱을 연 서버 초대 링크를 확인하지 못했습니다."));
  holdListener(
    signal,
    plugin.addListener("appUrlOpen", ({ url }) => apply(() => takeLink(app, url))),
  ).catch(failWith("서버 초대 링크 수신기를 시작하지 못했습니다."));
  return () => app.guards.bump("invitations");
}

export function takeInvitedAddress(app: MobileCore): void {
  const { invitation } = app.state;
  if (invitation) app.patch({ ...invitation, invitation: undefined, discovery: undefined });
}
