/*
 * Joins two conditions, an error from the feedback hook and a covered composer, and draws a danger
 * callout only while both hold. The close button clears the error in the core, so no state of its
 * own is kept here.
 */
import "./CoveredError.css";
import { useCore } from "../core/context";
import { useComposerCovered } from "../core/navigation/useComposerCovered";
import { useFeedbackError } from "../core/useFeedbackError";
import { useTranslate } from "../language/useTranslate";
import { Callout } from "../ui/Callout";
import { IconButton } from "../ui/IconButton";

/** Says what went wrong while the composer, which says so otherwise, is out of sight. */
export function CoveredError() {
  const t = useTranslate();
  const core = useCore();
  const error = useFeedbackError();
  const isCovered = useComposerCovered();
  if (error === undefined || !isCovered) return null;
  return (
    <div className="covered-error">
      <Callout
        kind="danger"
        action={<IconButton icon="close" label={t("닫기")} onClick={() => core.clearError()} />}
      >
        {error}
      </Callout>
    </div>
  );
}
