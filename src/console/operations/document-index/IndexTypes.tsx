/*
 * Shows a table of the attachments grouped by file type, with the count, the size and how many
 * were indexed, skipped or failed. Rows are drawn in the order and number received; the sorting
 * and the limit of 100 that the description mentions are not applied here. Each size goes through
 * `formatByteSize`, and the other figures are written for the reader's locale.
 */
import type { DocumentRagStatus } from "../../../contracts/console/document-index";
import { useTranslate } from "../../../language/useTranslate";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { formatByteSize } from "../../frame/console-texts";

/** The attachments by their kind of file. */
export function IndexTypes({ types }: Pick<DocumentRagStatus, "types">) {
  const t = useTranslate();
  // Describes a column of figures. `as const` keeps `isNumber` as the literal true instead of a
  // plain boolean. The cells below carry the class `number` to go with it, so a column that
  // changes its kind has to change in both places.
  const number = (label: string) => ({ label, isNumber: true }) as const;
  // The row key joins extension and content type, because one extension can occur with several
  // content types and would not be unique alone. The extension 기타 is compared as a value from the
  // server: it stands for the remaining files, so it is translated and gets no dot, while `pdf`
  // becomes `.pdf`.
  return (
    <ConsoleCard
      title={t("파일 형식별 현황")}
      description={t("첨부 파일 수가 많은 형식부터 최대 100개를 표시합니다.")}
    >
      <ConsoleTable
        label={t("파일 형식별 현황")}
        columns={[
          t("형식"),
          "MIME",
          number(t("파일")),
          number(t("용량")),
          number(t("완료")),
          number(t("제외")),
          number(t("실패")),
        ]}
        empty={t("첨부 파일이 없습니다.")}
      >
        {types.map((type) => (
          <tr key={`${type.extension} ${type.contentType}`}>
            <td>{type.extension === "기타" ? t("기타") : `.${type.extension}`}</td>
            <td>{type.contentType}</td>
            <td className="number">{type.attachmentCount.toLocaleString()}</td>
            <td className="number">{formatByteSize(type.bytes)}</td>
            <td className="number">{type.ready.toLocaleString()}</td>
            <td className="number">{type.unsupported.toLocaleString()}</td>
            <td className="number">{type.failed.toLocaleString()}</td>
          </tr>
        ))}
      </ConsoleTable>
    </ConsoleCard>
  );
}
