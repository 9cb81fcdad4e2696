import "./MomentCell.css";
import { useLanguage } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";

/** A moment in a table, the time of day below the day: so the column stays narrow. */
export function MomentCell({ moment }: { moment: string | null }) {
  const locale = localeOf(useLanguage());
  if (!moment) return <td>—</td>;
  const date = new Date(moment);
  return (
    <td className="console-moment">
      {date.toLocaleDateString(locale, { dateStyle: "medium" })}
      <small>{date.toLocaleTimeString(locale, { timeStyle: "short" })}</small>
    </td>
  );
}
