/*
 * Shows and changes the roots, folders or mail labels, that one connection keeps in the search
 * index. The list comes from the server through `useFollowedAnswer`; adding and removing patch
 * that held list with `adopt`, while a sync request asks for it again with `reload`. Each change
 * pairs its request with a lookup in a newly fetched list that tells whether the change has taken
 * place. Until the first list arrives, the count comes from the connection itself.
 */
import { useState } from "react";
import {
  createAiConnectorRoot,
  deleteAiConnectorRoot,
  listAiConnectorRoots,
  syncAiConnectorRoot,
} from "../../api/ai/connectors";
import { doOnce, removeOnce } from "../../api/unanswered";
import type { ConnectorSyncRoot, ExternalConnection } from "../../contracts/ai/connectors";
import { countOf } from "../../language/count-of";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { SelectField } from "../../ui/SelectField";
import { useFollowedAnswer } from "../../ui/useFollowedAnswer";
import { FolderSearch } from "./FolderSearch";
import { SyncedFolder } from "./SyncedFolder";
import type { CardAction } from "./useCardAction";

/**
 * Strings, because they are the option values of the select; `add` turns the picked one into a
 * number of days.
 */
const periods = ["7", "30", "90", "180", "365"] as const;

/**
 * Decides how long the list is polled and also whether a sync request counts as received. A root
 * with "error" is not under way here, although its label speaks of retrying.
 */
const isUnderWay = ({ status }: ConnectorSyncRoot) => status === "queued" || status === "syncing";

interface SyncedFoldersProps {
  connection: ExternalConnection;
  action: CardAction;
}

/** What of a connected account is kept in the search index. */
export function SyncedFolders({ connection, action }: SyncedFoldersProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { connector, rootCount, documentCount, lastSyncedAt, mailboxAccountId } = connection;
  const isMail = connector === "gmail" || connector === "outlook_mail";
  const [period, setPeriod] = useState<(typeof periods)[number]>("30");
  // The key is made of the root count and the last sync time, so it changes when the reloaded
  // connection reports either anew. The options ask for the list every 3 seconds while at least
  // one root is queued or syncing.
  const { lastAnswer, failure, reload, adopt } = useFollowedAnswer(
    `${rootCount} ${lastSyncedAt}`,
    () => listAiConnectorRoots(connector),
    { everyMs: 3000, while: (all) => all.some(isUnderWay) },
  );
  const roots = lastAnswer ?? [];
  // The account itself says how many there are, before they have come.
  const shownCount = lastAnswer?.length ?? rootCount;

  // The root's id names the action, and the row's `busy` asks for the same id.
  const synchronize = (root: ConnectorSyncRoot) =>
    void action.run(root.id, "동기화를 요청하지 못했습니다.", async () => {
      // A sync may finish before the lookup, so a changed `lastSyncedAt` counts as well as a
      // status under way. If the root was synced at 10:00 when pressed and now reads "ready" at
      // 10:05, the request has been carried out.
      await doOnce<unknown>(
        () => syncAiConnectorRoot(connector, root.id),
        async () =>
          (await listAiConnectorRoots(connector)).find(
            (one) => one.id === root.id && (isUnderWay(one) || one.lastSyncedAt !== root.lastSyncedAt),
          ),
      );
      reload();
    });
  const remove = ({ id, name }: ConnectorSyncRoot) => {
    const question = t(
      `“${name}” ${isMail ? "메일 범위" : "폴더"}와 색인 데이터를 삭제할까요?`,
      `Delete “${name}” and everything indexed from it?`,
    );
    if (!confirm(question)) return;
    void action.run(id, "폴더 연결을 삭제하지 못했습니다.", async () => {
      // `every` is true for an empty list, so removing the last root also counts as done.
      await removeOnce(
        () => deleteAiConnectorRoot(connector, id),
        async () => (await listAiConnectorRoots(connector)).every((one) => one.id !== id),
      );
      adopt((all) => all.filter((one) => one.id !== id));
    });
  };
  // Does not go through `action.run` here, so a failure reaches whoever calls `onAdd`.
  const add = async (folderId: string) => {
    // The new root's id is unknown until an answer comes, so the lookup goes by `externalId`, the
    // id of the folder that was asked for. Only mail sends a period, such as 30 for "30".
    const root = await doOnce(
      () => createAiConnectorRoot(connector, folderId, isMail ? Number(period) : undefined),
      async () => (await listAiConnectorRoots(connector)).find(({ externalId }) => externalId === folderId),
    );
    // Dropping an entry with the same id first keeps the list keys unique: adding B to [A, B]
    // gives [B, A].
    adopt((all) => [root, ...all.filter(({ id }) => id !== root.id)]);
  };
  const count = numberFormat(language).format(documentCount);
  const begin = isMail
    ? t("연결은 완료됐습니다. AI 검색에 사용할 라벨·메일함을 선택해 주세요.")
    : t("연결은 완료됐습니다. AI 검색에 사용할 폴더를 추가해 주세요.");
  return (
    <>
      <p className="ai-app-note">
        {shownCount === 0
          ? begin
          : t(`동기화된 자료 ${count}개`, `${countOf(documentCount, "document")} indexed`)}
        {mailboxAccountId && ` ${t("메일함 인증을 함께 사용 중입니다.")}`}
      </p>
      {isMail && (
        <SelectField
          label={t("동기화 기간")}
          help={t(
            "선택 범위마다 해당 기간의 최신 메일을 최대 2,000개까지 유지하며, 기간을 벗어난 메일은 다음 동기화에서 파생 색인에서 제거됩니다.",
          )}
          options={periods.map((value) => ({
            value,
            label: t(`최근 ${value}일`, `Last ${value} days`),
          }))}
          value={period}
          onChange={setPeriod}
        />
      )}
      <FolderSearch connector={connector} isMail={isMail} action={action} onAdd={add} />
      <h5 className="ai-app-folders-title">
        {isMail ? t("동기화 메일 범위") : t("동기화 폴더")}
        <span>
          {shownCount}/{isMail ? 10 : 100}
        </span>
      </h5>
      <LoadFailure of={{ failure, reload }}>{t("동기화 폴더를 불러오지 못했습니다.")}</LoadFailure>
      {!lastAnswer && !failure && <Loading text={t("불러오는 중…")} />}
      {lastAnswer?.length === 0 && (
        <p className="ai-app-note">
          {isMail
            ? t("목록에서 동기화할 라벨 또는 메일 폴더를 추가하세요.")
            : t("검색을 통해 동기화할 폴더를 추가하세요.")}
        </p>
      )}
      <ul hidden={roots.length === 0}>
        {roots.map((root) => (
          <SyncedFolder
            key={root.id}
            root={root}
            isMail={isMail}
            busy={action.isBusy(root.id)}
            onSynchronize={() => synchronize(root)}
            onRemove={() => remove(root)}
          />
        ))}
      </ul>
    </>
  );
}
