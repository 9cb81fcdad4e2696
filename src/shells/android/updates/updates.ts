/*
 * Asks the active server for a newer app and installs it on request, leaving the result or a
 * message in the shared state. Checking and installing use the same "update" guard name, so an
 * answer that has been overtaken is not applied.
 */
import type { KnownText } from "../../../language/texts";
import { getNativeErrorCode, getNativePlugin } from "../../../lib/native-plugins";
import { getActiveServer, type MobileCore, runAnew } from "../mobile-core";
import { describeNativeFailure } from "../native-failures";
import { type MobileUpdateState, parseMobileUpdateState } from "./update-state";

function describeFailure(error: unknown): string {
  // Capacitor reports UNIMPLEMENTED when the native side lacks the plugin or method, so this build
  // cannot update itself at all.
  return getNativeErrorCode(error) === "UNIMPLEMENTED"
    ? ("이 앱 빌드에서는 안전한 업데이트 기능을 사용할 수 없습니다." satisfies KnownText)
    : describeNativeFailure(error);
}

/** Nothing when the app has found itself up to date in the meantime. */
function describeProgress(update: MobileUpdateState): KnownText | undefined {
  if (!update.available) return undefined;
  // A missing status gets the same text as install_started.
  return update.status === "permission_required"
    ? "Android 설정에서 이 출처의 앱 설치를 허용한 뒤 업데이트를 다시 눌러 주세요."
    : "Android 설치 화면에서 업데이트를 승인해 주세요.";
}

/** Asks each server that becomes the active one for a newer version of the app; returns the end. */
export function followUpdates(app: MobileCore): () => void {
  return runAnew(
    app,
    "update",
    (state) => [getActiveServer(state)],
    ({ apply }) => {
      const server = getActiveServer(app.state);
      // Cleared before the early return, so the last server's offer does not outlive it.
      app.patch({ update: undefined, updateMessage: undefined });
      if (server === undefined) return;
      // A malformed answer rejects in the parsing step and ends up as a message, like a failed
      // request.
      getNativePlugin("MobileUpdate")
        .checkForUpdate({ serverId: server.serverId })
        .then(parseMobileUpdateState)
        .then(
          (update) => apply(() => app.patch({ update })),
          (error) => apply(() => app.patch({ updateMessage: describeFailure(error) })),
        );
    },
  );
}

export async function installUpdate(app: MobileCore): Promise<void> {
  const { serverId } = getActiveServer(app.state) ?? {};
  if (serverId === undefined) return;
  const { apply } = app.guards.latest("update");
  app.patch({ installing: true, updateMessage: undefined });
  try {
    const answer = await getNativePlugin("MobileUpdate").downloadAndInstall({ serverId });
    const update = parseMobileUpdateState(answer);
    apply(() => app.patch({ update, updateMessage: describeProgress(update) }));
  } catch (error) {
    apply(() => app.patch({ updateMessage: describeFailure(error) }));
  } finally {
    // Outside apply, unlike the results above: even if the server has changed meanwhile, the
    // button must stop being busy.
    app.patch({ installing: false });
  }
}
