/*
 * Edits the name, id, purpose, header and visibility of one channel and submits just the fields
 * that differ from the stored ones. Stored values are derived from the channel prop on each
 * render, edits hold what was typed, and the two are merged for display and then trimmed for
 * comparing and saving. A field without an edit therefore follows what others save. The parent
 * runs the request under the key "details", and isBusy("details") tells the form that it is under
 * way.
 */
import "./ChannelDetailsForm.css";
import { useState } from "react";
import { updateChannel } from "../../api/conversations";
import {
  type Channel,
  type ChannelManagement,
  maxChannelHeaderLength,
  maxChannelNameLength,
  maxChannelPurposeLength,
} from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { findChanges } from "../../lib/find-changes";
import { keysOf } from "../../lib/keys-of";
import { ActionButton } from "../../ui/ActionButton";
import { ChannelIdField } from "../../ui/ChannelIdField";
import { SelectField } from "../../ui/SelectField";
import { TextAreaField } from "../../ui/TextAreaField";
import { TextField } from "../../ui/TextField";
import { type ChannelDetails, getChannelDetails } from "./channel-details";

/**
 * Looked up by the visibility picked in the form, so the hint changes before anything is saved.
 */
const visibilityHints = {
  public: "공개 전환 후 조직 구성원이 채널을 찾아 참여할 수 있습니다.",
  private: "비공개 전환 후에도 현재 구성원은 유지됩니다.",
} as const;

interface ChannelDetailsFormProps {
  channel: Channel;
  isBusy: (what: string) => boolean;
  onChange: (what: string, request: () => Promise<ChannelManagement>) => void;
}

/** Everything that a channel tells about itself. */
export function ChannelDetailsForm({ channel, isBusy, onChange }: ChannelDetailsFormProps) {
  const t = useTranslate();
  const stored = getChannelDetails(channel);
  // Only what was typed: it outlives changes of the members, and nothing else goes back to how it once was.
  const [edits, setEdits] = useState<Partial<ChannelDetails>>({});
  // Edits win over stored values. The fields show this untrimmed version; showing the trimmed one
  // would swallow a space typed between two words.
  const written = { ...stored, ...edits };
  // Compared and sent in place of the raw input: with "Design" stored and "Design " typed, the
  // field keeps the space but there is no change to save.
  const details: ChannelDetails = {
    ...written,
    displayName: written.displayName.trim(),
    purpose: written.purpose.trim(),
    header: written.header.trim(),
  };
  // The rest may have been changed by another manager since this form was opened.
  const changes = findChanges(stored, details);
  const isChanged = keysOf(changes).length > 0;
  // An archived channel still shows its details here, but none of them can be edited or saved.
  const disabled = channel.archivedAt !== null;
  const write = (edit: Partial<ChannelDetails>) => {
    // With "A" stored, typing "AB" and then "A" again drops the edit, so a later rename by someone
    // else shows up. During a save of "AB", going back to "A" has to stay an edit, because "AB" is
    // about to become the stored value.
    const all = { ...edits, ...edit };
    // What was put back as it stood is no change, whatever others make of it next. While it is saved it may stand no more.
    setEdits(isBusy("details") ? all : findChanges<Partial<ChannelDetails>>(stored, all));
  };

  return (
    <form
      className="channel-details-form"
      data-unsaved={isChanged || undefined}
      onSubmit={(event) => {
        // Keeps the browser from submitting the form itself, which would load the page anew.
        event.preventDefault();
        onChange("details", async () => {
          // Both changes and edits are those of the render that was submitted, so typing during
          // the request does not alter what is sent. Afterwards what differs from those edits
          // stays: submit a purpose, type a header meanwhile, and the header alone is left. If the
          // request fails, the edits are not touched and can be submitted again.
          const answer = await updateChannel(channel.id, changes);
          // Whoever has gone on typing meanwhile keeps that.
          setEdits((now) => findChanges(edits, now));
          // Handed on to whoever runs the request, since the stored values come in through the
          // channel prop.
          return answer;
        });
      }}
    >
      <TextField
        label={t("채널 이름")}
        maxLength={maxChannelNameLength}
        disabled={disabled}
        value={written.displayName}
        onChange={(displayName) => write({ displayName })}
      />
      <ChannelIdField
        label={t("채널 ID")}
        disabled={disabled}
        value={written.name}
        onChange={(name) => write({ name })}
      />
      <TextAreaField
        label={t("채널 목적")}
        placeholder={t("이 채널에서 다루는 내용을 설명하세요.")}
        rows={3}
        maxLength={maxChannelPurposeLength}
        disabled={disabled}
        value={written.purpose}
        onChange={(purpose) => write({ purpose })}
      />
      <TextAreaField
        label={t("채널 헤더")}
        placeholder={t("구성원이 항상 확인할 안내를 입력하세요.")}
        rows={3}
        maxLength={maxChannelHeaderLength}
        disabled={disabled}
        value={written.header}
        onChange={(header) => write({ header })}
      />
      <SelectField
        label={t("공개 범위")}
        help={t(visibilityHints[written.visibility])}
        options={[
          { value: "public", label: t("공개 채널") },
          { value: "private", label: t("비공개 채널") },
        ]}
        disabled={disabled}
        value={written.visibility}
        onChange={(visibility) => write({ visibility })}
      />
      <ActionButton
        type="submit"
        kind="primary"
        busy={isBusy("details")}
        busyLabel={t("저장 중…")}
        disabled={disabled || !isChanged || details.name === "" || details.displayName === ""}
      >
        {t("채널 정보 저장")}
      </ActionButton>
    </form>
  );
}
