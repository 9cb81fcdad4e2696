/*
 * Draws a list of links to the licences page, one for each entry of a constant table.
 */
import "./LicensesSection.css";
import { useTranslate } from "../../language/useTranslate";
import { buildLicensesUrl } from "../../lib/public-pages";
import { Icon } from "../../ui/Icon";
import { SettingsPage } from "./SettingsPage";

/**
 * The anchor goes into buildLicensesUrl together with the current location and is also the React
 * key, so it must stay unique. The label is translated only when drawn.
 */
const licenseLists = [
  { anchor: "project", label: "Pellora 라이선스" },
  { anchor: "third-party", label: "오픈 소스 라이선스" },
] as const;

/** The way to the licences, in a tab of their own: what goes on here goes on. */
export function LicensesSection() {
  const t = useTranslate();
  return (
    <SettingsPage
      title={t("라이선스")}
      description={t("Pellora와 함께 제공되는 소프트웨어의 라이선스를 확인합니다.")}
    >
      <ul className="licenses-section-links">
        {licenseLists.map(({ anchor, label }) => (
          <li key={anchor}>
            <a href={buildLicensesUrl(location, anchor)} target="_blank" rel="noopener noreferrer">
              {t(label)}
              <Icon name="chevron-right" size={16} />
            </a>
          </li>
        ))}
      </ul>
    </SettingsPage>
  );
}
