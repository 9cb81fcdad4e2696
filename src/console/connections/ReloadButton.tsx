import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import type { useConsoleDraft } from "../frame/useConsoleDraft";
import { useFormAction } from "../frame/useFormAction";

interface ReloadButtonProps {
  form: Pick<ReturnType<typeof useConsoleDraft>, "busy" | "report">;
  /** Puts the stored settings in the place of those on the page. */
  reload: () => Promise<void>;
  failed: string;
}

/** Goes back to what is stored: the way on after another administrator has saved first. */
export function ReloadButton({ form, reload, failed }: ReloadButtonProps) {
  const t = useTranslate();
  const action = useFormAction(
    form,
    async () => {
      await reload();
      return t("저장된 설정을 다시 불러왔습니다.");
    },
    () => failed,
  );
  return (
    <ActionButton
      busy={action.running !== undefined}
      busyLabel={t("불러오는 중…")}
      disabled={form.busy}
      onClick={() => void action.run()}
    >
      {t("다시 불러오기", "Reload")}
    </ActionButton>
  );
}
