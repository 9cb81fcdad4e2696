/*
 * Edits the text of a status and the time at which it ends, then sends both to the server. Typing
 * and choosing a suggestion fill the same two states, and nothing is sent before the form is
 * submitted or the status is cleared. Saving and clearing share one action: the server answers
 * first, then the text joins the recent ones on this device, and last the returned profile is
 * applied to the core.
 */
import "./StatusDialog.css";
import { useState } from "react";
import { updateMe } from "../../api/account";
import { maxStatusTextLength, type Profile } from "../../contracts/account";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { applyMe } from "../../core/team/load";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { Icon } from "../../ui/Icon";
import { useClock } from "../../ui/RelativeTime";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { useClosingAction } from "../../ui/useClosingAction";
import {
  addRecentStatus,
  computeStatusExpiry,
  getStatusEnd,
  listStatusExpiries,
  loadRecentStatuses,
  type StatusExpiry,
  saveRecentStatuses,
  statusPresets,
} from "./custom-status";
import { StatusSuggestions } from "./StatusSuggestions";
import { useStatusField } from "./useStatusField";

/** Tells the others what one is doing, and until when. */
export function StatusDialog({ profile }: { profile: Profile }) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const { statusText } = profile;
  // It may pass while the dialog stands open.
  const statusEnd = useClock(() => getStatusEnd(profile) ?? "") || null;
  // Holds the text as it will be saved; `field` may show a preset translated, while this keeps the
  // Korean original.
  const [text, setText] = useState(statusText);
  const field = useStatusField(text, setText);
  // A status that still has an end begins with that end kept. One without an end, or whose end has
  // passed, begins with `never`.
  const [chosenExpiry, setExpiry] = useState<StatusExpiry>(statusEnd === null ? "never" : "existing");
  // Derived in each render and not stored: if `existing` was chosen and the end passes at 15:00
  // while the dialog is open, the next render with a null `statusEnd` selects `never`, as
  // `existing` is then no longer among the options.
  const expiry = chosenExpiry === "existing" && statusEnd === null ? "never" : chosenExpiry;
  // Read once, when the dialog opens, so the list stays still while it is shown.
  const [recent] = useState(() => loadRecentStatuses(core.userId));

  const save = useClosingAction(
    async (wanted: string, until: StatusExpiry) => {
      // Text of blanks only becomes empty and thus clears the status: its end is sent as null
      // whatever was selected, and it does not enter the recent ones.
      const status = wanted.trim();
      const saved = await updateMe({
        statusText: status,
        statusEmoji: "",
        statusExpiresAt: status === "" ? null : computeStatusExpiry(until, getStatusEnd(profile)),
      });
      // Comes after the awaited update, so a status that the server refused is not remembered.
      if (status !== "") saveRecentStatuses(core.userId, addRecentStatus(recent, status, until));
      applyMe(core, saved);
    },
    () => t("상태를 저장하지 못했습니다. 잠시 후 다시 시도해 주세요."),
    close,
  );
  // Sets the text directly and not through `field.onChange`, so it does not count as typed and a
  // preset appears in the reader's language. The expiry goes with it, replacing an earlier
  // selection.
  const choose = (status: { text: string; expiry: StatusExpiry }) => {
    setText(status.text);
    setExpiry(status.expiry);
  };

  return (
    <Dialog
      size="small"
      eyebrow={t("내 프로필")}
      title={t("상태 변경")}
      description={t("현재 상황과 자동 해제 시간을 동료에게 알려주세요.")}
      error={save.error}
      onSubmit={() => void save.run(text, expiry)}
      onClose={close}
      footer={
        <>
          <Button
            kind="quiet"
            className="dialog-start"
            disabled={save.busy || (statusText === "" && text === "")}
            onClick={() => void save.run("", "never")}
          >
            {t("상태 지우기")}
          </Button>
          <DialogButtons busy={save.busy} busyLabel={t("저장 중…")} onCancel={save.busy ? undefined : close}>
            {t("저장")}
          </DialogButtons>
        </>
      }
    >
      <div className="dialog-fields">
        <div className="status-dialog-text">
          <Icon name="status" size={16} />
          <TextField
            autoFocus
            label={t("상태 메시지")}
            labelHidden
            placeholder={t("상태 설정")}
            maxLength={maxStatusTextLength}
            counted
            {...field}
          />
        </div>
        <SelectField
          label={t("상태 자동 해제")}
          options={listStatusExpiries(statusEnd, t)}
          value={expiry}
          onChange={setExpiry}
        />
        {recent.length > 0 && <StatusSuggestions title={t("최근")} statuses={recent} onChoose={choose} />}
        <StatusSuggestions title={t("제안")} statuses={statusPresets} onChoose={choose} />
      </div>
    </Dialog>
  );
}
