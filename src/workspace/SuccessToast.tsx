import "./SuccessToast.css";
import { useSlice } from "../core/context";
import { Icon } from "../ui/Icon";

/** Says for a moment what the last action has achieved. */
export function SuccessToast() {
  const notice = useSlice(({ notices }) => notices.notice);
  return (
    <div role="status">
      {notice !== undefined && (
        <p className="message-action-notice">
          <Icon name="check" size={16} />
          {notice}
        </p>
      )}
    </div>
  );
}
