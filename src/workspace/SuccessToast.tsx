import "./SuccessToast.css";
import { useSlice } from "../core/context";
import { Icon } from "../ui/Icon";

/** Says for a moment what the last action has achieved. */
export function SuccessToast() {
  const success = useSlice(({ feedback }) => feedback.success);
  return (
    <div className="success-toast" role="status">
      {success !== undefined && (
        <p className="message-action-notice">
          <Icon name="check" size={16} />
          {success}
        </p>
      )}
    </div>
  );
}
