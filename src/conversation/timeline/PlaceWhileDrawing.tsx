import { PureComponent, type ReactNode } from "react";
import type { Core } from "../../core/core";
import type { TimelineRow } from "./rows";

interface PlaceWhileDrawingProps {
  core: Core;
  rows: readonly TimelineRow[];
  /** The sequence from which on messages are drawn. */
  drawnFrom: number;
}

/** Keeps the place of somebody who is quicker up than the messages there. React tells only a class before it draws. */
export class PlaceWhileDrawing extends PureComponent<PlaceWhileDrawingProps> {
  override getSnapshotBeforeUpdate(before: PlaceWhileDrawingProps): null {
    const { core, rows, drawnFrom } = this.props;
    if (drawnFrom < before.drawnFrom)
      core.scroll.holdPlace(rows.map(({ message }) => `message-${message.id}`));
    return null;
  }

  override componentDidUpdate(before: PlaceWhileDrawingProps): void {
    const { core, drawnFrom } = this.props;
    if (drawnFrom < before.drawnFrom) core.scroll.settle();
  }

  override render(): ReactNode {
    return null;
  }
}
