/*
 * Collects a display name, an id and a visibility and creates a channel from them. The name and
 * the id are independent inputs, and neither is filled in from the other. Submitting hands a
 * complete request to useAction, which provides the busy state and the error text and is given the
 * closing function. The input lives in this component, so it is still there after a failure, for
 * example to try another id.
 */
import { useState } from "react";
import {
  type ChannelVisibility,
  type CreateTeamChannelRequest,
  maxChannelNameLength,
} from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ChannelIdField } from "../../ui/ChannelIdField";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { createChannel } from "./channels";
import { describeTakenId } from "./describe-taken-id";

export function CreateChannelDialog() {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const [displayName, setDisplayName] = useState("");
  const [name, setName] = useState("");
  // Starts as public, so a private channel takes a deliberate choice.
  const [visibility, setVisibility] = useState<ChannelVisibility>("public");
  // A display name of nothing but spaces counts as empty. The id is compared as it stands, because
  // it is also sent untrimmed.
  const isComplete = name !== "" && displayName.trim() !== "";
  // Takes the request as an argument instead of reading the state, so what is sent is exactly what
  // was checked on submit. An error goes through describeTakenId together with the general failure
  // text.
  const create = useAction(
    (channel: CreateTeamChannelRequest) => createChannel(core, channel),
    (error) => describeTakenId(t, error, "채널을 만들지 못했습니다."),
    // Whoever has pressed something else meanwhile stays where they are; the channel is there.
    close,
  );

  return (
    <Dialog
      size="small"
      eyebrow={t("새 대화 공간")}
      title={t("채널 만들기")}
      error={create.error}
      onSubmit={() => {
        // The same condition disables the button; asking again here keeps an incomplete form from
        // being sent however the submit came about. Trimming turns " Alpha " into "Alpha".
        if (isComplete) void create.run({ name, displayName: displayName.trim(), visibility });
      }}
      onClose={close}
      footer={
        <DialogButtons busy={create.busy} busyLabel={t("만드는 중…")} disabled={!isComplete} onCancel={close}>
          {t("채널 만들기")}
        </DialogButtons>
      }
    >
      <div className="dialog-fields">
        <TextField
          autoFocus
          label={t("채널 이름")}
          placeholder={t("예: 신규 프로젝트")}
          maxLength={maxChannelNameLength}
          value={displayName}
          onChange={setDisplayName}
        />
        <ChannelIdField
          label={t("채널 ID")}
          placeholder="project-alpha"
          help={t("영문 소문자, 숫자, 밑줄, 하이픈만 사용할 수 있어요.")}
          value={name}
          onChange={setName}
        />
        <SelectField
          label={t("공개 범위")}
          options={[
            { value: "public", label: t("공개 — 누구나 찾아 참여 가능") },
            { value: "private", label: t("비공개 — 일단 나만 참여") },
          ]}
          value={visibility}
          onChange={setVisibility}
        />
      </div>
    </Dialog>
  );
}
