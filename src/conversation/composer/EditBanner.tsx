import "./EditBanner.css";
import { type Language, translate } from "../../language/translate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { type Composer, useComposer } from "./composer";
import { cancelEdit } from "./editing";

export function EditBanner({ composer, language }: { composer: Composer; language: Language }) {
  const busy = useComposer(composer, (state) => state.busy);
  const cancel = translate(language, "수정 취소");
  return (
    <div className="edit-banner">
      <Icon name="pencil" size={14} />
      <span>{translate(language, "메시지 수정 중")}</span>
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
