import { useTranslate } from "../../language/useTranslate";
import { buildManualUrl } from "../../lib/public-pages";
import { MenuItem } from "../../ui/MenuItem";

/** The way to the user guide, which leads back here. */
export function ManualEntry() {
  const t = useTranslate();
  return <MenuItem icon="file" label={t("Pellora 사용 설명서")} href={buildManualUrl(location)} />;
}
