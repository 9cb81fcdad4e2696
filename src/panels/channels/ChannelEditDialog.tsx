/*
 * Edits one aspect of a channel, chosen by field: "displayName" shows the name and the id
 * together, while "purpose" and "header" share a single text area. State for all the inputs exists
 * whichever field is chosen, but the save sends just what belongs to that field. Failures are
 * turned into text by describeTakenId and shown in the dialog, with the input still in place for
 * another try.
 */
import { useState } from "react";
import {
  type Channel,
  maxChannelHeaderLength,
  maxChannelNameLength,
  maxChannelPurposeLength,
} from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ChannelIdField } from "../../ui/ChannelIdField";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { TextAreaField } from "../../ui/TextAreaField";
import { TextField } from "../../ui/TextField";
import { useClosingAction } from "../../ui/useClosingAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import type { ChannelEditField } from "./channel-details";
import { saveChannelDetails } from "./channels";
import { describeTakenId } from "./describe-taken-id";

/**
 * The titles of purpose and header serve twice, as the dialog's heading and as the hidden label of
 * the text area.
 */
const headings = {
  displayName: {
    title: "채널 이름 변경",
    description: "채널 이름과 ID를 변경합니다. 대화 기록은 그대로 유지됩니다.",
  },
  purpose: {
    title: "채널 목적 편집",
    description: "이 채널을 어떤 용도로 쓰는지 설명하세요. 채널 목록에서 볼 수 있습니다.",
  },
  header: { title: "채널 헤더 편집", description: "채널 이름 옆에 표시할 텍스트입니다." },
} as const;

/**
 * There is no entry for displayName; the lookups below stand in the branch where field can no
 * longer be that.
 */
const texts = {
  purpose: { placeholder: "예: 배포 일정과 릴리스 공지", maxLength: maxChannelPurposeLength, rows: 4 },
  header: { placeholder: "예: 온콜 담당 · 배포 링크", maxLength: maxChannelHeaderLength, rows: 3 },
} as const;

interface ChannelEditDialogProps {
  channel: Channel;
  field: ChannelEditField;
}

/** Renames a channel, or edits its purpose or its header. */
export function ChannelEditDialog({ channel, field }: ChannelEditDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  // The channel gives just the starting values. If it changes while the dialog is open, what has
  // been typed here is not overwritten.
  const [displayName, setDisplayName] = useState(channel.displayName);
  const [name, setName] = useState(channel.name);
  // No text area is drawn when renaming, so there is nothing to start from.
  const [text, setText] = useState(field === "displayName" ? "" : channel[field]);
  // Matters for renaming. For purpose and header these two states keep the channel's own values,
  // as no input changes them, so an emptied text can be saved and clears the field.
  const isNamed = displayName.trim() !== "" && name !== "";
  const nameOnceLeft = useNamingOnceLeft(channel.displayName);
  // Renaming sends name and id together, even if just one was changed. Otherwise the computed key
  // makes a request with a single field, such as { purpose: "…" }, so that the header is not part
  // of it, nor the other way round.
  const save = useClosingAction(
    () =>
      saveChannelDetails(
        core,
        channel,
        field === "displayName" ? { displayName: displayName.trim(), name } : { [field]: text.trim() },
      ),
    (error) => nameOnceLeft(describeTakenId(t, error, "채널 정보를 저장하지 못했습니다.")),
    close,
  );

  return (
    <Dialog
      size="small"
      eyebrow={channel.displayName}
      title={t(headings[field].title)}
      titleId="channel-edit-title"
      description={t(headings[field].description)}
      error={save.error}
      onSubmit={() => {
        // The save button is not disabled for an empty name, so this check alone holds the request
        // back; a name of spaces counts as empty. The promise can be dropped because the outcome
        // is read from save.error and save.busy.
        if (isNamed) void save.run();
      }}
      onClose={close}
      footer={
        <DialogButtons busy={save.busy} busyLabel={t("저장 중…")} onCancel={close}>
          {t("저장")}
        </DialogButtons>
      }
    >
      {field === "displayName" ? (
        <div className="dialog-fields">
          <TextField
            autoFocus
            label={t("채널 이름")}
            maxLength={maxChannelNameLength}
            value={displayName}
            onChange={setDisplayName}
          />
          <ChannelIdField
            label={t("채널 ID")}
            help={t("영문 소문자, 숫자, 밑줄, 하이픈만 사용할 수 있어요.")}
            value={name}
            onChange={setName}
          />
        </div>
      ) : (
        <TextAreaField
          autoFocus
          counted
          label={t(headings[field].title)}
          labelHidden
          rows={texts[field].rows}
          placeholder={t(texts[field].placeholder)}
          maxLength={texts[field].maxLength}
          value={text}
          onChange={setText}
        />
      )}
    </Dialog>
  );
}
