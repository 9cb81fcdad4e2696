/*
 * Searches the folders of a connected account and offers each one found with a button to add it.
 * Submitting fills the list; adding hands the id to onAdd and then takes the folder off the list.
 * Both run through the card's action under keys of their own, so a button asks only about its own
 * work.
 */
import { useState } from "react";
import { listAiConnectorFolders } from "../../api/ai/connectors";
import {
  type ConnectorFolder,
  type ExternalConnectorKind,
  maxFolderSearchLength,
} from "../../contracts/ai/connectors";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { TextField } from "../../ui/TextField";
import type { CardAction } from "./useCardAction";

/**
 * The Record type demands a hint for each connector kind, so a new kind does not compile until it
 * has one.
 */
const hints: Readonly<Record<ExternalConnectorKind, KnownText>> = {
  google_drive: "추가할 폴더 이름 검색",
  microsoft_drive: "폴더 이름 또는 SharePoint 폴더 링크",
  gmail: "라벨 이름으로 필터링하거나 비워 두세요",
  outlook_mail: "메일 폴더 이름으로 필터링하거나 비워 두세요",
};

interface FolderSearchProps {
  connector: ExternalConnectorKind;
  /**
   * For mail the field may stay empty and the button loads the list; for the others a single
   * character is too short to submit.
   */
  isMail: boolean;
  action: CardAction;
  /**
   * Must reject when adding fails: the folder leaves the list as soon as this promise is
   * fulfilled.
   */
  onAdd: (folderId: string) => Promise<void>;
}

/** Finds the folders of an account that are to be indexed. */
export function FolderSearch({ connector, isMail, action, onAdd }: FolderSearchProps) {
  const t = useTranslate();
  const [query, setQuery] = useState("");
  const [folders, setFolders] = useState<readonly ConnectorFolder[]>([]);
  /** The words for which there is no folder. */
  const [vain, setVain] = useState<string>();
  const add = ({ id }: ConnectorFolder) =>
    void action.run(id, "폴더를 추가하지 못했습니다.", async () => {
      await onAdd(id);
      // Works on the list as it is by then, not as it was at the click, so two folders added at
      // the same time both disappear.
      setFolders((all) => all.filter((folder) => folder.id !== id));
    });
  const wanted = query.trim();
  // The words are part of the key: typing " plan " gives "search plan", and changing it to "plans"
  // during the search gives a key that is not busy, so the new words can be submitted without
  // waiting.
  const search = `search ${wanted}`;
  return (
    <>
      <form
        className="ai-app-search"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page.
          event.preventDefault();
          void action.run(search, "폴더를 검색하지 못했습니다.", async () => {
            const found = await listAiConnectorFolders(connector, wanted);
            setFolders(found);
            // Keeps the words instead of a flag. After a search for "plan" without result, the
            // note shows while the field says "plan", goes at "plans" and is back when the last
            // letter is deleted, with no further request. A search that finds something clears it.
            setVain(found.length === 0 ? wanted : undefined);
          });
        }}
      >
        <TextField
          label={t(hints[connector])}
          labelHidden
          type="search"
          placeholder={t(hints[connector])}
          minLength={isMail ? undefined : 2}
          maxLength={maxFolderSearchLength}
          data-draft
          data-found={folders.length || undefined}
          value={query}
          onChange={setQuery}
        />
        <Button type="submit" disabled={action.isBusy(search)}>
          {isMail ? t("목록 불러오기") : t("검색")}
        </Button>
      </form>
      {vain === wanted && (
        <p className="ai-app-note" role="status">
          {t("검색 결과가 없습니다.")}
        </p>
      )}
      {folders.length > 0 && (
        <ul>
          {folders.map((folder) => (
            <li key={folder.id} className="ai-app-folder">
              <Icon name="file" size={16} />
              <div>{folder.name}</div>
              <Button
                small
                aria-label={`${t("추가")}: ${folder.name}`}
                disabled={action.isBusy(folder.id)}
                onClick={() => add(folder)}
              >
                {t("추가")}
              </Button>
            </li>
          ))}
        </ul>
      )}
    </>
  );
}
