/*
 * Shows the outcome of a lookup, either as a single notice when nobody matched or as a count above
 * a table with a row for each match. The method of the lookup picks the wording of the empty
 * notice and decides whether the table tells how sure the match is.
 */
import type { WatermarkLookupResult } from "../../../contracts/console/watermark";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { MailAddress } from "../../frame/MailAddress";
import { MomentCell } from "../MomentCell";

/** Who got the image that was looked up. */
export function WatermarkMatches({ result: { method, matches } }: { result: WatermarkLookupResult }) {
  const t = useTranslate();
  // Guards both the last column heading and the last cell of each row. The two have to go by the
  // same condition, or the cells would no longer stand under their headings.
  const isByImage = method === "invisible_watermark";
  // Returns before the table is built, which is why the table can do with an empty text for having
  // no rows.
  if (matches.length === 0) {
    return (
      <Callout>
        {t(
          isByImage
            ? "이미지에서 일치하는 비가시 워터마크를 찾지 못했습니다."
            : "일치하는 전달 기록이 없습니다.",
        )}
      </Callout>
    );
  }
  // Confidence is a fraction shown as a whole percentage: 0.874 becomes 87%, and null becomes a
  // dash.
  return (
    <>
      <Callout kind="success">
        {t(
          `${matches.length}건을 식별했습니다.`,
          `${countOf(matches.length, "delivery", "deliveries")} identified.`,
        )}
      </Callout>
      <ConsoleTable
        label={t("워터마크 수신자 식별")}
        columns={[
          t("수신자"),
          t("파일", "File"),
          t("토큰"),
          { label: t("전달", "Deliveries"), isNumber: true },
          t("최근 전달"),
          ...(isByImage ? [{ label: t("일치도"), isNumber: true } as const] : []),
        ]}
        empty=""
      >
        {matches.map((match) => (
          <tr key={`${match.token} ${match.attachmentId} ${match.firstDeliveredAt}`}>
            <td>
              {match.displayName}
              <small>
                <MailAddress>{match.email}</MailAddress>
              </small>
            </td>
            <td>{match.fileName}</td>
            <td>
              <code>{match.token}</code>
            </td>
            <td className="number">
              {t(`${match.deliveryCount.toLocaleString()}회`, countOf(match.deliveryCount, "time"))}
            </td>
            <MomentCell moment={match.lastDeliveredAt} />
            {isByImage && (
              <td className="number">
                {match.confidence === null ? "—" : `${Math.round(match.confidence * 100)}%`}
              </td>
            )}
          </tr>
        ))}
      </ConsoleTable>
    </>
  );
}
