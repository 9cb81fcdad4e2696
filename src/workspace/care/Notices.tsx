/*
 * Draws the notices of the feedback state as danger callouts, through a portal into the layer that
 * useReachableLayer gives, so where they land doesn't depend on where this component is mounted.
 * The list lives in the core: buttons dismiss a notice there, and the slice then draws what is
 * left.
 */
import "./Notices.css";
import { createPortal } from "react-dom";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";
import { useReachableLayer } from "../../ui/modal-layer";

/** What the person has to hear wherever they are, over whatever is open. */
export function Notices() {
  const t = useTranslate();
  const core = useCore();
  const notices = useSlice(({ feedback }) => feedback.notices);
  const layer = useReachableLayer();
  if (notices.length === 0) return null;
  return createPortal(
    <div className="notices">
      {notices.map((notice) => (
        <Callout
          key={`${notice.about} ${notice.text}`}
          kind="danger"
          action={
            <>
              {notice.action && (
                <Button
                  kind="quiet"
                  small
                  onClick={() => {
                    // Dismissed before the action runs, so that a notice which the action itself
                    // raises comes after this dismissal and can't be swept away by it.
                    core.dismissNotice(notice);
                    notice.action?.run();
                  }}
                >
                  {t(notice.action.label)}
                </Button>
              )}
              <IconButton icon="close" label={t("닫기")} onClick={() => core.dismissNotice(notice)} />
            </>
          }
        >
          {notice.text}
        </Callout>
      ))}
    </div>,
    layer,
  );
}
