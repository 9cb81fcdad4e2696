import "./MeetingSetupDialog.css";
import { useState } from "react";
import { executeConversationSlashCommand } from "../../api/slash-commands";
import { doOnce } from "../../api/unanswered";
import { useCore, useSlice } from "../../core/context";
import { followLatest } from "../../core/messages/open";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findConversation } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { focusNext } from "../../ui/focus";
import { Icon } from "../../ui/Icon";
import { TextField } from "../../ui/TextField";
import { useClosingAction } from "../../ui/useClosingAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { useHasJustCome } from "../useHasJustCome";

interface MeetingSetupDialogProps {
  title: string;
  conversationId: string;
  /** Of the command that asked for the meeting: the server shares one card for it. */
  invocationId: string;
}

const shortestPassword = 6;

/** Names a meeting and gives it a password, then lets the server invite to it. */
export function MeetingSetupDialog({ title, conversationId, invocationId }: MeetingSetupDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  const conversationName = useSlice(
    ({ team }) => findConversation(team.bootstrap, conversationId)?.displayName,
  );
  const [name, setName] = useState(title);
  const [password, setPassword] = useState("");
  const [isShown, setShown] = useState(false);
  const hasJustCome = useHasJustCome();
  const invite = () =>
    executeConversationSlashCommand(conversationId, {
      command: `/회의 ${name.trim()}`,
      clientInvocationId: invocationId,
      meetingPassword: password,
    });
  const nameOnceLeft = useNamingOnceLeft(t("그룹 회의 만들기"));
  const { run, busy, error } = useClosingAction(
    // Where the answer is lost, the same command shares no second card.
    async () => {
      await doOnce(invite, invite);
      followLatest(core, conversationId);
    },
    (failure) =>
      nameOnceLeft(describeRefusal(failure, t("회의 카드를 공유하지 못했습니다. 다시 시도해 주세요."))),
    close,
  );
  const isComplete = password.length >= shortestPassword && password.trim() !== "";
  return (
    <Dialog
      mark={<Icon name="video" />}
      eyebrow={conversationName}
      title={t("그룹 회의 만들기")}
      busy={busy}
      error={error}
      onSubmit={() => {
        if (isComplete) void run();
      }}
      onClose={close}
      footer={
        <DialogButtons
          busy={busy}
          busyLabel={t("비밀번호 설정 중…")}
          disabled={!isComplete}
          onCancel={busy ? undefined : close}
        >
          {t("비밀번호 설정 · 카드 공유")}
        </DialogButtons>
      }
    >
      <div className="dialog-fields">
        <TextField
          autoFocus
          label={t("회의 이름")}
          placeholder={t("그룹 회의")}
          maxLength={120}
          disabled={busy}
          value={name}
          onChange={setName}
          onKeyDown={(event) => {
            if (event.key !== "Enter" || event.nativeEvent.isComposing || isComplete) return;
            // Nothing can be sent yet, and the password that follows must not stand in the name.
            event.preventDefault();
            // One more press for the command itself has named nothing yet.
            if (name !== "" || !hasJustCome) focusNext(event.currentTarget);
          }}
        />
        <TextField
          type={isShown ? "text" : "password"}
          // Whoever has named the meeting already types this next, maybe before the dialog has come.
          data-takes-keys={title === "" ? undefined : ""}
          label={t("회의 비밀번호")}
          note={t("필수 · 6~128자")}
          autoComplete="new-password"
          required
          minLength={shortestPassword}
          maxLength={128}
          disabled={busy}
          value={password}
          onChange={setPassword}
        />
        <label className="meeting-setup-show">
          <input type="checkbox" checked={isShown} onChange={() => setShown(!isShown)} />
          {t("비밀번호 표시")}
        </label>
        <p className="meeting-setup-note">
          <Icon name="lock" size={16} />
          <span>
            {t("비밀번호는 회의 카드에 표시되지 않습니다. 참여자에게 별도로 전달해 주세요.")}
            <br />
            {t("카드를 공유한 뒤 ‘호스트로 시작’을 눌러 LDAP 로그인 후 회의를 시작하세요.")}
          </span>
        </p>
      </div>
    </Dialog>
  );
}
