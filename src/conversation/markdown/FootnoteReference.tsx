interface FootnoteReferenceProps {
  index: number;
  idPrefix: string;
}

/** The raised number of a footnote, which leads to it. */
export function FootnoteReference({ index, idPrefix }: FootnoteReferenceProps) {
  const noteId = `${idPrefix}${index}`;
  return (
    <sup>
      <button
        type="button"
        aria-describedby={noteId}
        onClick={() => document.getElementById(noteId)?.focus()}
      >
        {index + 1}
      </button>
    </sup>
  );
}
