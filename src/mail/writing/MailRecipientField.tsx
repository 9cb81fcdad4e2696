import "./MailRecipientField.css";
import {
  type KeyboardEvent,
  type SyntheticEvent,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from "react";
import type { MailRecipient } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { isNamed } from "../../lib/find-meant";
import { Button } from "../../ui/Button";
import { Chips } from "../../ui/Chips";
import { focusUnlessWriting } from "../../ui/focus-unless-writing";
import { useOptionList } from "../../ui/useOptionList";
import { mailErrorText } from "../mail-error-text";
import { ColleagueList } from "./ColleagueList";
import { readRecipients, splitEntries } from "./read-recipients";
import { useColleagues } from "./useColleagues";

interface MailRecipientFieldProps {
  label: string;
  recipients: readonly MailRecipient[];
  onChange: (recipients: MailRecipient[]) => void;
  /** What stands in the field and is no recipient yet. */
  typed: string;
  onType: (text: string) => void;
  onAddCc?: (() => void) | undefined;
  /** Whether the person begins with this field. */
  startsHere: boolean;
}

const isSameEmail = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** Takes whom to write to: by address, or by "@" and a colleague's name. */
export function MailRecipientField({
  label,
  recipients,
  onChange,
  typed: text,
  onType,
  onAddCc,
  startsHere,
}: MailRecipientFieldProps) {
  const t = useTranslate();
  const core = useCore();
  const language = useLanguage();
  const id = useId();
  const input = useRef<HTMLInputElement>(null);
  const [error, setError] = useState<string>();
  const [isDismissed, setDismissed] = useState(false);
  /** Whether the person has gone to one of the colleagues with the arrow keys. */
  const [hasGoneToOne, setGoneToOne] = useState(false);
  /** What stood here when Enter was pressed before the list had come. */
  const [submitted, setSubmitted] = useState<string>();
  // Behind a comma many people type a blank.
  const isName = text.trimStart().startsWith("@");
  const query = text.trim().replace(/^@/, "").trim();
  const { users, isPending: isSearching } = useColleagues(query, (failure) =>
    setError(mailErrorText(failure, language)),
  );
  const shown = isDismissed ? [] : users;
  const isAddress = /^[^@].*@/.test(text.trim());

  useEffect(() => {
    if (startsHere) focusUnlessWriting(input.current);
  }, [startsHere]);

  const isPending = text.trim() !== "";
  function type(typed: string) {
    onType(typed);
    setError(undefined);
    setDismissed(false);
    setGoneToOne(false);
    setSubmitted(undefined);
  }

  function add(...added: MailRecipient[]) {
    const all = [...recipients];
    for (const one of added) if (!all.some(({ email }) => isSameEmail(email, one.email))) all.push(one);
    if (all.length > recipients.length) onChange(all);
    core.speak(`${label}: ${added.map(({ name, email }) => name || email).join(", ")}`);
    type("");
  }

  /** Takes whom these entries name, and leaves the others in the field; false where none names anybody. */
  function take(entries: readonly string[], unfinished = ""): boolean {
    const people = entries.flatMap(readRecipients);
    if (people.length === 0) return false;
    add(...people);
    const left = entries.filter((entry) => entry.trim() !== "" && readRecipients(entry).length === 0);
    type([...left, unfinished].join(",").trimStart());
    return true;
  }

  /** A comma ends an address, also one that comes without its key: from a phone's keyboard, or in a pasted list. */
  function takeText(typed: string, event: SyntheticEvent) {
    const entries = splitEntries(typed, ",");
    const unfinished = entries.pop();
    if (take(entries, unfinished)) return;
    // Input methods take the key while they are at a name's last syllable, too.
    if (isName && typed === `${text},`) chooseNamed(event);
    else type(typed);
  }

  function addTyped() {
    // What has gone wrong before that is why there is nobody to choose.
    if (!take(splitEntries(text, /[,;]/)))
      setError((now) => now ?? t("실제 이메일 주소를 입력하거나 @이름으로 구성원을 선택하세요."));
  }

  function choose(index: number) {
    const colleague = shown[index];
    if (colleague) add({ name: colleague.name, email: colleague.email });
  }

  /** Chooses whom the name means, as soon as its list is there. */
  function chooseNamed(event: SyntheticEvent) {
    if (options.activeIndex !== undefined) choose(options.activeIndex);
    else if (options.holdEnter(event)) setSubmitted(text);
    else addTyped();
  }

  /** Whether it may mean one of several people: then nobody is chosen whom the person has yet to see. */
  const named = shown.filter(({ name }) => isNamed(name, query));
  const isUnclear = isName && shown.length > 1 && named.length !== 1;

  // Whoever has gone on to another field by then has chosen all the same.
  const chooseSubmitted = useEffectEvent(() => {
    if (submitted === text && !isUnclear) choose(0);
  });
  useEffect(() => {
    if (!isSearching) chooseSubmitted();
  }, [isSearching]);

  const options = useOptionList({
    label: t("구성원"),
    keys: shown.map((colleague) => colleague.id),
    query: text,
    isPending: isSearching && !isDismissed,
    onChoose: choose,
  });

  function handleKey(event: KeyboardEvent) {
    const { isComposing, keyCode } = event.nativeEvent;
    // The key belongs to the input method.
    if (isComposing || keyCode === 229) return;
    if (event.key !== "Enter" && event.key !== ",") {
      if (options.handleKey(event)) setGoneToOne(true);
      return;
    }
    event.preventDefault();
    // A key that the page has held back was pressed before there was anybody to choose from.
    if (!isPending || (isUnclear && !event.isTrusted)) return;
    if (isName || hasGoneToOne) chooseNamed(event);
    else addTyped();
  }

  return (
    <div className="mail-recipient-field">
      <label className="mail-composer-label" htmlFor={id}>
        {label}
      </label>
      {/* They show behind the field, but Tab leads from that to the next one to write in. */}
      {isAddress && (
        <Button
          kind="quiet"
          small
          onClick={() => {
            addTyped();
            // The button goes, and the next address may follow.
            input.current?.focus();
          }}
        >
          {t("이 주소 추가")}
        </Button>
      )}
      {onAddCc && (
        <Button kind="quiet" small onClick={onAddCc}>
          {t("참조 추가")}
        </Button>
      )}
      <div className="mail-recipient-entries">
        <Chips
          label={label}
          chips={recipients.map(({ name, email }) => ({
            id: email,
            label: name || email,
            detail: name && email,
          }))}
          describeRemoval={({ id: email }) => t(`${email} 제거`, `Remove ${email}`)}
          onRemove={(email) => onChange(recipients.filter((one) => one.email !== email))}
        />
        <input
          id={id}
          type="text"
          className="mail-recipient-input"
          aria-label={t(`${label} 이메일 또는 @이름`, `${label}: email or @name`)}
          placeholder={t("이메일 또는 @이름")}
          aria-invalid={error !== undefined}
          data-draft
          ref={input}
          value={text}
          onChange={(event) => takeText(event.target.value, event)}
          onKeyDown={handleKey}
          {...options.fieldProps}
        />
        {shown.length > 0 && (
          <ColleagueList colleagues={shown} options={options} onDismiss={() => setDismissed(true)} />
        )}
      </div>
      {error && (
        <p className="mail-recipient-error" role="alert">
          {error}
        </p>
      )}
    </div>
  );
}
