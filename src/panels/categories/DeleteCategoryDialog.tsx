/*
 * Asks for confirmation before a sidebar category is deleted. The name shown is the one handed
 * over at opening, while the deletion goes by id through `removeCategory`, which also takes the
 * category out of the shared team state.
 */
import type { SidebarCategory } from "../../contracts/sidebar";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ConfirmDialog } from "../../ui/ConfirmDialog";
import { removeCategory } from "./categories";

export function DeleteCategoryDialog({ category: { id, name } }: { category: SidebarCategory }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <ConfirmDialog
      danger
      eyebrow={name}
      title={t("카테고리 삭제")}
      body={t("카테고리만 사라지고 그 안의 채널은 그대로 남습니다.")}
      confirmLabel={t("카테고리 삭제")}
      onClose={useDialogClose()}
      onConfirm={() => removeCategory(core, id)}
    />
  );
}
