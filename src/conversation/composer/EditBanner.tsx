import "./EditBanner.css";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { type Composer, useComposer } from "./composer";
import { cancelEdit } from "./editing";

export function EditBanner({ composer }: { composer: Composer }) {
  const t = useTranslate();
  const busy = useComposer(composer, (state) => state.busy);
  const cancel = t("수정 취소");
  return (
    <div className="edit-banner">
      <Icon name="pencil" size={14} />
      <span>{t("메시지 수정 중")}</span>
      <IconButton
        icon="close"
        label={cancel}
        title={`${cancel} · Esc`}
        disabled={busy}
        onClick={() => cancelEdit(composer)}
      />
    </div>
  );
}
