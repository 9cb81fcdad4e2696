/*
 * Lets files be dropped on the whole area around the composer. One effect attaches four drag
 * listeners to that area, which share a mark for the area's attribute and the returned state, and
 * passes dropped files to addComposerFiles. Drags without files, such as selected text, are left
 * to the browser.
 */
import { type RefObject, useEffect, useState } from "react";
import type { Composer } from "../composer";
import { addComposerFiles } from "./picked-files";

const holdsFiles = ({ dataTransfer }: DragEvent) => dataTransfer?.types.includes("Files") ?? false;

/**
 * Takes files that are dropped anywhere on the conversation or the thread around the composer.
 * Returns whether some are being held above it.
 */
export function useFileDrop(composer: Composer, form: RefObject<HTMLElement | null>): boolean {
  const [isDragging, setDragging] = useState(false);

  useEffect(() => {
    const area = form.current?.closest<HTMLElement>(".conversation, .side-panel") ?? form.current;
    if (!area) return;
    const listening = new AbortController();

    const mark = (isTarget: boolean) => {
      area.toggleAttribute("data-drop-target", isTarget);
      setDragging(isTarget);
    };
    const listen = (
      type: "dragenter" | "dragover" | "dragleave" | "drop",
      act: (event: DragEvent) => void,
    ) => {
      const take = (event: DragEvent) => {
        if (!holdsFiles(event)) return;
        // Without this on dragover the browser allows no drop, and on drop it may open the file in
        // place of the page.
        event.preventDefault();
        event.stopPropagation();
        act(event);
      };
      // Capturing lets the area act before elements inside it, such as the text box, see the
      // event.
      area.addEventListener(type, take, { capture: true, signal: listening.signal });
    };
    // The edit is looked up at each event, so one begun after the listeners were attached counts
    // too.
    listen("dragenter", () => mark(!composer.state.editing));
    listen("dragover", ({ dataTransfer }) => {
      if (dataTransfer) dataTransfer.dropEffect = composer.state.editing ? "none" : "copy";
    });
    listen("dragleave", ({ relatedTarget }) => {
      // Moving between elements inside the area also fires dragleave; the mark goes only when the
      // pointer enters something outside it or nothing known.
      if (!(relatedTarget instanceof Node && area.contains(relatedTarget))) mark(false);
    });
    listen("drop", ({ dataTransfer }) => {
      mark(false);
      addComposerFiles(composer, [...(dataTransfer?.files ?? [])]);
    });

    return () => {
      // Aborting removes all four listeners, and the mark is cleared in case the composer goes in
      // the middle of a drag.
      listening.abort();
      mark(false);
    };
  }, [composer, form]);

  return isDragging;
}
