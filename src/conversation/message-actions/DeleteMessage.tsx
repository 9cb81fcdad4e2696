/*
 * Puts a confirmation before the deletion of one message: confirming runs deleteMessage with the
 * core and that message, while the handler for closing comes from the dialog layer, so no open or
 * closed state is held here.
 */
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ConfirmDialog } from "../../ui/ConfirmDialog";
import { deleteMessage } from "./delete-message";

/** Asks before a message is deleted for everybody. */
export function DeleteMessage({ message }: { message: Message }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <ConfirmDialog
      title={t("메시지 삭제")}
      body={t("이 메시지를 삭제하면 대화에 참여한 모든 사람에게서 사라집니다. 되돌릴 수 없습니다.")}
      confirmLabel={t("삭제")}
      danger
      onClose={useDialogClose()}
      onConfirm={() => deleteMessage(core, message)}
    />
  );
}
