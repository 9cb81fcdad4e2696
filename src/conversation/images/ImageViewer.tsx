/*
 * Shows a list of images in a modal dialog over the page, one at a time, with zooming, stepping,
 * downloading and thumbnails. Position, zoom and zoom limit live here in one state. The stage
 * reports gestures and, once its image has loaded, how far that can be enlarged; buttons, arrow
 * keys, swipes and thumbnails change the position through the same function, which also resets the
 * zoom.
 */
import "./ImageViewer.css";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { FileNotes } from "../../core/FileNotes";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { askShell } from "../../lib/shell";
import { Button } from "../../ui/Button";
import { Icon, IconDrawing } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { keepTabInside } from "../../ui/keep-tab-inside";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";
import { useScrollLock } from "../../ui/useScrollLock";
import { AttachmentDownloadLink } from "../attachments/AttachmentDownloadLink";
import { ImageStage } from "./ImageStage";
import { ImageSteps } from "./ImageSteps";
import { ImageThumbnails } from "./ImageThumbnails";
import type { ImageViewerItem } from "./image-items";
import { stepZoom, usualMaxZoom } from "./zoom";

/**
 * A horizontal stroke for the zoom-out button, handed to the drawing component directly and not by
 * an icon name.
 */
const minus = { path: "M5 12h14" };

interface ImageViewerProps {
  items: readonly ImageViewerItem[];
  /**
   * Read on the first render alone; a later change of this property does not move the viewer.
   */
  initialIndex: number;
}

/** Images over the whole page, to be looked at closely. */
export function ImageViewer({ items, initialIndex }: ImageViewerProps) {
  const close = useDialogClose();
  const t = useTranslate();
  const dialog = useRef<HTMLDivElement>(null);
  // Kept together so that a new image and its fitted size arrive in the same render. The limit is
  // the usual 4 until the stage has measured the loaded image, which may raise it.
  const [{ index, zoom, maxZoom }, show] = useState({ index: initialIndex, zoom: 1, maxZoom: usualMaxZoom });
  const item = items[index];
  // Positions outside the list are ignored, so a swipe past either end does nothing. The current
  // position must be ignored too: the stage is keyed by it and would not load its image again, so
  // a measured limit of 25 would drop to 4 and stay there.
  const select = (next: number) => {
    if (next !== index && items[next]) show({ index: next, zoom: 1, maxZoom: usualMaxZoom });
  };
  const setZoom = (next: number) => show({ index, zoom: next, maxZoom });
  // One step from 1 leads to 1.25; from 4, with a limit of 25, it leads to 6.
  const zoomOn = (direction: 1 | -1) => setZoom(stepZoom(zoom, direction, maxZoom));

  useKeyLayer(close, true);
  useDialogFocus(dialog);
  useScrollLock();
  // An effect event reads the position of the latest render, though the listener that calls it is
  // registered just once.
  const stepByKey = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== "ArrowLeft" && event.key !== "ArrowRight") return;
    // They move the window of a call, which stays within reach.
    if (event.target instanceof Element && event.target.closest("[data-in-reach]")) return;
    // Otherwise the arrow could also scroll an enlarged image.
    event.preventDefault();
    // At the first image the left arrow asks for -1, which the selection ignores.
    select(index + (event.key === "ArrowLeft" ? -1 : 1));
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => stepByKey(event);
    // The focus may stand on an arrow that has just been disabled, which hears no keys.
    window.addEventListener("keydown", listen, true);
    // The capture flag has to match the one used for adding, or the listener would outlive the
    // viewer.
    return () => window.removeEventListener("keydown", listen, true);
  }, []);

  // Covers an empty list and a starting position outside it; the hooks above have to run first.
  if (!item) return null;
  const { attachment, description } = item;
  const closeLabel = t("이미지 닫기");
  return createPortal(
    <div
      className={askShell("leavesTitleBar") ? "image-viewer desktop-window-controls" : "image-viewer"}
      role="none"
      onMouseDown={(event) => {
        // Presses inside the dialog bubble up to here as well, and only one on the bare backdrop
        // may close the viewer.
        if (event.target !== event.currentTarget) return;
        // Stops the press from moving the focus or starting a text selection.
        event.preventDefault();
        close();
      }}
    >
      <div
        ref={dialog}
        className="image-viewer-dialog"
        role="dialog"
        aria-modal="true"
        aria-label={t("메시지 이미지 미리보기")}
        tabIndex={-1}
        onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
      >
        <header className="image-viewer-toolbar">
          <span aria-live="polite" className="image-viewer-title">
            {description}
          </span>
          {items.length > 1 && (
            <span className="image-viewer-count">
              {index + 1} / {items.length}
            </span>
          )}
          {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for a form's fields */}
          <div className="image-viewer-zoom" role="group" aria-label={t("이미지 확대·축소")}>
            {attachment && <AttachmentDownloadLink attachment={attachment} className="button-quiet" share />}
            <Button kind="quiet" small aria-label={t("축소")} disabled={zoom <= 1} onClick={() => zoomOn(-1)}>
              <IconDrawing glyph={minus} />
            </Button>
            <span aria-live="polite">{Math.round(zoom * 100)}%</span>
            <Button
              kind="quiet"
              small
              aria-label={t("확대")}
              disabled={zoom >= maxZoom}
              onClick={() => zoomOn(1)}
            >
              <Icon name="plus" />
            </Button>
            <Button
              kind="quiet"
              small
              aria-label={t("화면 맞춤")}
              disabled={zoom === 1}
              onClick={() => setZoom(1)}
            >
              {t("맞춤")}
            </Button>
          </div>
          <IconButton
            icon="close"
            label={closeLabel}
            title={`${closeLabel} · Esc`}
            autoFocus
            onClick={close}
          />
        </header>
        <div className="image-viewer-stage">
          <ImageStage
            key={index}
            item={item}
            zoom={zoom}
            onZoom={setZoom}
            onZoomStep={zoomOn}
            onFit={(most) => show((now) => (now.index === index ? { ...now, maxZoom: most } : now))}
            onStep={(step) => select(index + step)}
          />
          {items.length > 1 && <ImageSteps index={index} count={items.length} onSelect={select} />}
        </div>
        {attachment && (
          <div className="image-viewer-notes">
            <FileNotes attachment={attachment} />
          </div>
        )}
        {items.length > 1 && (
          <ImageThumbnails label={t("이미지 목록")} items={items} selected={index} onSelect={select} />
        )}
      </div>
    </div>,
    document.body,
  );
}
