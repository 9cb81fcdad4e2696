import "./LostTeamWords.css";
import { useEffect, useState } from "react";
import * as z from "zod/mini";
import type { Bootstrap } from "../../contracts/bootstrap";
import { useTranslate } from "../../language/useTranslate";
import { parseJson } from "../../lib/parse-json";
import { buildDraftsKey, readStorageItem } from "../../lib/storage";
import { Button } from "../../ui/Button";
import { useCopy } from "../../ui/useCopy";

const Drafts = z.array(z.object({ organizationId: z.string(), text: z.string() }));

function readLostWords({ user, organization }: Bootstrap): string {
  return (["conversations", "replies"] as const)
    .map((kind) => readStorageItem("persistent", buildDraftsKey(kind, user.accountId ?? user.id)))
    .flatMap((stored) => Drafts.safeParse(parseJson(stored)).data ?? [])
    .filter(({ organizationId }) => organizationId === organization.id)
    .map(({ text }) => text)
    .join("\n\n");
}

/** What the person has written in a team and not sent: its drafts are out of reach from now on. */
export function LostTeamWords({ bootstrap }: { bootstrap: Bootstrap }) {
  const t = useTranslate();
  const [words, setWords] = useState("");
  const { copied, copy } = useCopy(words, 1600);
  // The composers hand out their last words as they go, which is after this is first drawn.
  useEffect(() => setWords(readLostWords(bootstrap)), [bootstrap]);
  if (words === "") return null;
  return (
    <>
      <p>{t("보내지 않은 글은 여기서만 복사할 수 있습니다.")}</p>
      <blockquote className="lost-team-words">{words}</blockquote>
      <Button onClick={() => void copy()}>{t(copied ? "복사됨" : "클릭하여 복사")}</Button>
    </>
  );
}
