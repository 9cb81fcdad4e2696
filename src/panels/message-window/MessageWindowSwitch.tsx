/*
 * Renders a header button that reads the message window's shared state and asks switchMessagePip
 * for the opposite of what is enabled now. It is disabled while a window is opening.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { HeaderButton } from "../../ui/HeaderButton";
import { messageWindowState, switchMessagePip } from "./state";

/** Switches the small window on or off, where the browser has one. */
export function MessageWindowSwitch() {
  const t = useTranslate();
  const core = useCore();
  const hasWindow = useFeatureState(messageWindowState, (state) => state.mode !== undefined);
  const isOn = useFeatureState(messageWindowState, (state) => state.enabled);
  const isOpening = useFeatureState(messageWindowState, (state) => state.opening);
  // Without a mode there is no button. This return must stay below the hooks, which React needs in
  // the same order at each render.
  if (!hasWindow) return null;
  return (
    <HeaderButton
      className="stays-on"
      icon="monitor"
      label={isOn ? t("자동 PiP 메시지 알림 끄기") : t("자동 PiP 메시지 알림 켜기")}
      aria-pressed={isOn}
      disabled={isOpening}
      onClick={() => switchMessagePip(core, !isOn)}
    />
  );
}
