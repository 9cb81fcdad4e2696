/*
 * Turns a button into a control that acts from press to release. Pointer events drive the press,
 * the release and the cancel in tankControls, and a keyboard click takes the separate path of
 * onKeyPress.
 */
import type { ComponentProps } from "react";
import { useCore } from "../../../core/context";
import type { Control } from "../controls/control-settings";
import { cancelControls, pressControl, releaseControl } from "../controls/controls";

/**
 * The props are spread before the pointer, context menu and click handlers, so handlers of those
 * names passed in are replaced. Behaviour for the keyboard has to come through onKeyPress.
 */
interface HoldButtonProps extends ComponentProps<"button"> {
  control: Control;
  /** Does it once: by the keyboard a button cannot be held. */
  onKeyPress: () => void;
}

/** Does something for as long as it is held. */
export function HoldButton({ control, onKeyPress, ...button }: HoldButtonProps) {
  const core = useCore();
  return (
    <button
      type="button"
      {...button}
      onPointerDown={(event) => {
        // Only the main button, or a touch, starts the control.
        if (event.button !== 0) return;
        // With the capture, the release still arrives here when the pointer has slid off the
        // button. Without it the control could stay pressed. Losing the capture cancels, and as
        // that event follows pointerup, an ordinary release has been handled by then.
        event.currentTarget.setPointerCapture(event.pointerId);
        pressControl(core, control);
      }}
      onPointerUp={() => releaseControl(core, control)}
      onPointerCancel={() => cancelControls(core)}
      onLostPointerCapture={() => cancelControls(core)}
      onContextMenu={(event) => event.preventDefault()}
      onClick={(event) => {
        // Detail 0 marks a click without a pointer. Clicks by mouse or touch have been dealt with
        // by the pointer handlers and would otherwise act twice.
        if (event.detail === 0) onKeyPress();
      }}
    />
  );
}
