/*
 * Lists the documents that failed to be indexed, with a tally by error code, and offers to queue
 * them again. The list and the counts come from the page's status; the component itself keeps the
 * number queued by the last retry. A retry clears that number, sends the request, stores how many
 * were taken and then has the page read its status again. Below the table stands one message at a
 * time: an error, the number queued, or a hint when there has been neither.
 */
import { useState } from "react";
import {
  getAdminDocumentRagStatus,
  retryAdminDocumentRagFailures,
} from "../../../api/console/document-index";
import { doOnce } from "../../../api/unanswered";
import type { DocumentRagStatus } from "../../../contracts/console/document-index";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { Tag } from "../../../ui/Tag";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { describeConsoleFailure } from "../../frame/console-texts";
import { usePageAction } from "../../frame/usePageAction";
import { MomentCell } from "../MomentCell";

/**
 * The status and the load error belong to the page, which is why a retry has to tell it to read
 * them again.
 */
interface IndexFailuresProps {
  status: DocumentRagStatus;
  /** Why the page could not be renewed. */
  loadError: string | undefined;
  /**
   * Called after a retry has succeeded, and not after one that failed.
   */
  onRequeued: () => void;
}

/** The documents that could not be read, and the way to try them again. */
export function IndexFailures({
  status: { jobs, failureReasons, failures },
  loadError,
  onRequeued,
}: IndexFailuresProps) {
  const t = useTranslate();
  // Undefined means that there is no result to show. That differs from 0, which is a result and is
  // announced as one.
  const [requeued, setRequeued] = useState<number>();
  // Its error text may include the message that came with the failure, as `showsMessage` asks for.
  const retry = usePageAction(
    async () => {
      // Takes the earlier number away, so that it is not shown during a new attempt or in place of
      // its result.
      setRequeued(undefined);
      // Judges by the count of failed documents whether a retry got through. With 12 failed before
      // and 5 now it answers 7; with 12 or more it answers undefined, as nothing shows that any
      // were taken. The number is a difference of totals, so documents that fail anew in between
      // make it smaller.
      const findDone = async () => {
        const left = (await getAdminDocumentRagStatus()).jobs.failed;
        return left < jobs.failed ? jobs.failed - left : undefined;
      };
      // Either way the result is a number of documents: the reply to the request, or the
      // difference found by `findDone`. The 500 is the same limit that the hint below the table
      // mentions, so a longer backlog takes several retries.
      setRequeued(await doOnce(() => retryAdminDocumentRagFailures(500), findDone));
      // Comes after the request, because a status read earlier would still count the queued
      // documents as failed.
      onRequeued();
    },
    (failure) =>
      describeConsoleFailure(t, failure, {
        showsMessage: true,
        otherwise: "실패 파일 재처리를 시작하지 못했습니다.",
      }),
  );
  // A failed retry comes before a failed renewal of the page, since it answers what the reader
  // just did. While either is set, both the success message and the hint are held back.
  const error = retry.error ?? loadError;
  return (
    <ConsoleCard
      title={t("최근 색인 실패")}
      description={t("문서 본문은 표시하지 않으며 파일 정보와 안전한 오류 코드만 제공합니다.")}
      headerEnd={
        <ActionButton
          small
          busy={retry.busy}
          busyLabel={t("재처리 요청 중…")}
          disabled={jobs.failed === 0}
          onClick={retry.run}
        >
          {t("실패 파일 재처리")}
        </ActionButton>
      }
    >
      {failureReasons.length > 0 && (
        <div className="console-buttons">
          {failureReasons.map(({ code, count }) => (
            <Tag key={code}>
              {code} · {count.toLocaleString()}
            </Tag>
          ))}
        </div>
      )}
      <ConsoleTable
        label={t("최근 색인 실패")}
        columns={[
          t("파일", "File"),
          t("채널", "Channel"),
          t("오류 코드"),
          { label: t("시도"), isNumber: true },
          t("마지막 처리"),
        ]}
        empty={t("색인 실패 파일이 없습니다.")}
      >
        {failures.map((failure) => (
          <tr key={failure.attachmentId}>
            <td>
              <strong>{failure.fileName}</strong>
              <small>{failure.contentType}</small>
            </td>
            <td>{failure.channelName}</td>
            <td>
              <code>{failure.errorCode}</code>
            </td>
            <td className="number">{failure.attempts.toLocaleString()}</td>
            <MomentCell moment={failure.updatedAt} />
          </tr>
        ))}
      </ConsoleTable>
      {error !== undefined && <Callout kind="danger">{error}</Callout>}
      {error === undefined && requeued !== undefined && (
        <Callout kind="success">
          {t(
            `${requeued.toLocaleString()}개 실패 파일을 재처리 대기열에 넣었습니다.`,
            `${countOf(requeued, "failed file")} queued again.`,
          )}
        </Callout>
      )}
      {error === undefined && requeued === undefined && (
        <p>{t("실패 재처리는 최대 500개씩 대기열에 안전하게 등록됩니다.")}</p>
      )}
    </ConsoleCard>
  );
}
