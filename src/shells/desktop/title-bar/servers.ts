import type { Core } from "../../../core/core";
import { getDesktopBridge } from "../../../lib/desktop";
import { mayPageGo } from "../../../lib/leave-page";

/** Has the shell leave this page for another of its servers, unless the person would rather finish something here. */
export async function switchServer(core: Core, id: string): Promise<void> {
  if (!mayPageGo()) return;
  await core.attempt("서버를 전환하지 못했습니다. 다시 시도해 주세요.", async () =>
    getDesktopBridge()?.switchDesktopServer?.(id),
  );
}

export function openServerManager(core: Core): Promise<boolean> {
  return core.attempt(
    "서버 관리 창을 열지 못했습니다. 앱을 다시 시작하거나 최신 버전으로 업데이트하세요.",
    async () => getDesktopBridge()?.openServerManager?.(),
  );
}
