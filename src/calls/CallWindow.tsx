/*
 * Mounts the call panel while the call state has something to show. The panel's code comes through
 * a dynamic import, and a pending screen fills the gap until it is there.
 */
import "./CallWindow.css";
import { Suspense } from "react";
import { useFeatureState } from "../core/feature-state";
import { PendingScreen } from "../core/navigation/PendingScreen";
import { useTranslate } from "../language/useTranslate";
import { lazyScreen } from "../lib/lazy";
import { Loading } from "../ui/Loading";
import { callState, hasCallWindow } from "./call-state";

const DirectCallPanel = lazyScreen(
  () => import("./DirectCallPanel"),
  (module) => module.DirectCallPanel,
);

/** The window of the call that the person is in, places or gets. */
export function CallWindow() {
  // Can stay true after a call: an outcome, an error or a missed call that is left to read keeps
  // the panel mounted in phase "none".
  const isShown = useFeatureState(callState, hasCallWindow);
  return (
    isShown && (
      <Suspense fallback={<PendingCallWindow />}>
        <DirectCallPanel />
      </Suspense>
    )
  );
}

function PendingCallWindow() {
  const t = useTranslate();
  return (
    <PendingScreen>
      <div className="call-pending">
        <Loading text={t("통화 화면을 준비하는 중…")} />
      </div>
    </PendingScreen>
  );
}
