/*
 * Shows the health of a storage backend as a coloured tag.
 */
import type { StorageBackendHealth } from "../../../contracts/console/file-storage";
import { useTranslate } from "../../../language/useTranslate";
import { Tag } from "../../../ui/Tag";

/** Whether files can be stored there now. */
export function BackendState({ status }: Pick<StorageBackendHealth, "status">) {
  const t = useTranslate();
  if (status === "up") return <Tag kind="success">{t("정상")}</Tag>;
  if (status === "down") return <Tag kind="danger">{t("연결 실패")}</Tag>;
  // Whatever is neither up nor down ends here, in a neutral tag, as it is no failure.
  return <Tag>{t("구성되지 않음")}</Tag>;
}
