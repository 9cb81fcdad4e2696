/*
 * Takes pasted text and its source, has an import made of them, and hands that to the owner
 * through `onImport`. The work runs at the shared import place, so the fields and the button are
 * disabled while that place is busy. What `begin` returns is shown there as the success message,
 * and what it throws as the failure.
 */
import { useState } from "react";
import { createAiMemoryImport, listAiMemoryImports } from "../../api/ai/memories";
import { Making } from "../../api/unanswered";
import { type MemoryImport, type MemorySource, maxMemoryImportLength } from "../../contracts/ai/memories";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { keysOf } from "../../lib/keys-of";
import { Button } from "../../ui/Button";
import { SelectField } from "../../ui/SelectField";
import { TextAreaField } from "../../ui/TextAreaField";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { memorySources } from "./labels";
import { importPlace, type MemoryWork } from "./memory-work";

interface MemoryImporterProps {
  work: MemoryWork;
  onImport: (reviewed: MemoryImport) => void;
}

/** Takes in what another assistant remembers, as pasted text. */
export function MemoryImporter({ work: { isBusy, run }, onImport }: MemoryImporterProps) {
  const t = useTranslate();
  const busy = isBusy(importPlace);
  useKeptFocus(busy);
  const [source, setSource] = useState<MemorySource>("chatgpt");
  const [text, setText] = useState("");
  // The initializer runs once, so one instance lasts as long as the component. A new one at each
  // render would know nothing of earlier attempts.
  const [making] = useState(() => new Making<MemoryImport>());
  const begin = async () => {
    // Source and trimmed text together stand for the request: " a " and "a" from the same source
    // are one wish, and another source makes it a different one.
    const wish = JSON.stringify([source, text.trim()]);
    const reviewed =
      (await making.findEarlier(wish)) ??
      (await making.make(
        () => createAiMemoryImport(source, text.trim()),
        // Nothing else was waiting for its review.
        async () => (await listAiMemoryImports()).find(({ status }) => status === "review"),
        wish,
      ));
    // The owner now shows the review in place of this component. The text returned below still
    // appears, because the owner keeps messages by place.
    onImport(reviewed);
    const { redactionCount: count } = reviewed;
    // Returning undefined shows no message at all.
    if (count === 0) return undefined;
    return t(
      `${count}개의 민감정보 후보를 제거했습니다.`,
      `${countOf(count, "piece")} of possibly sensitive information removed.`,
    );
  };
  return (
    <section className="ai-memory-section">
      <h3>{t("ChatGPT·Claude 메모리 가져오기")}</h3>
      <p className="ai-memory-hint">
        {t("검토할 메모리 텍스트만 붙여넣으세요. 파일은 업로드하지 않습니다.")}
      </p>
      <SelectField
        label={t("가져오기 출처")}
        options={keysOf(memorySources).map((value) => ({ value, label: t(memorySources[value]) }))}
        value={source}
        disabled={busy}
        onChange={setSource}
      />
      <TextAreaField
        label={t("메모리 내용")}
        labelHidden
        rows={6}
        maxLength={maxMemoryImportLength}
        placeholder={t("검토할 메모리를 붙여넣으세요…")}
        value={text}
        disabled={busy}
        onChange={setText}
      />
      <Button kind="primary" disabled={busy || text.trim() === ""} onClick={() => run(importPlace, begin)}>
        {t("붙여넣은 내용 검토")}
      </Button>
      <p className="ai-memory-hint">
        {t("텍스트는 최대 2 MiB이며, 비밀키·토큰·주민번호·카드번호 후보는 검토 전에 마스킹합니다.")}
      </p>
    </section>
  );
}
