import "./ContentsNav.css";
import type { BilingualText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";

interface ContentsNavProps {
  label: string;
  /** Where each entry leads: the id of an element in the same dialog. */
  entries: readonly { readonly id: string; readonly short: BilingualText }[];
}

/** The contents of a long text in a dialog. They stay in sight while it is read. */
export function ContentsNav({ label, entries }: ContentsNavProps) {
  const t = useTranslate();
  return (
    <nav className="ai-contents" aria-label={label}>
      {entries.map(({ id, short }) => (
        <a
          key={id}
          href={`#${id}`}
          onClick={(event) => {
            // The page's address belongs to the conversation behind.
            event.preventDefault();
            document.getElementById(id)?.scrollIntoView({ block: "start" });
          }}
        >
          {t(...short)}
        </a>
      ))}
    </nav>
  );
}
