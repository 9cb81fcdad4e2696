/*
 * Opens a picture-in-picture window fed by a canvas: the canvas is captured as a stream, a video
 * element in the page plays it, and that video goes into the small window. Later updates redraw
 * the canvas, and closing stops the tracks and removes the video.
 */
import "./canvas-window.css";
import type { Translate } from "../../language/translate";
import { drawMessagePipCard } from "./draw-card";
import type { MessagePipWindow } from "./state";

/** Shows a drawn card in the small window that browsers have for videos; it cannot be clicked. */
export async function openCanvasPipWindow(serviceName: string, t: Translate): Promise<MessagePipWindow> {
  const canvas = document.createElement("canvas");
  canvas.width = 480;
  canvas.height = 104;
  const context = canvas.getContext("2d");
  if (context === null) throw new Error("Canvas is unavailable");

  const stream = canvas.captureStream(30);
  const video = document.createElement("video");
  video.className = "message-pip-video-source";
  // Browsers let muted video play where they may refuse one with sound.
  video.muted = true;
  video.playsInline = true;
  video.ariaHidden = "true";
  video.srcObject = stream;
  document.body.append(video);
  const cleanUp = () => {
    for (const track of stream.getTracks()) track.stop();
    video.srcObject = null;
    video.remove();
  };

  // Drawn before playback, so that the window has a card to show from the start.
  drawMessagePipCard(context, serviceName, undefined, t);
  try {
    await video.play();
    await video.requestPictureInPicture();
  } catch (error) {
    cleanUp();
    throw error;
  }
  let leave = () => {};
  const left = new Promise<void>((resolve) => {
    // A promise runs its executor at once, so leave is the real resolver before the listener below
    // takes it.
    leave = resolve;
  });
  video.addEventListener("leavepictureinpicture", leave, { once: true });
  return {
    closed: left.then(cleanUp),
    update: (item) => drawMessagePipCard(context, serviceName, item, t),
    close() {
      // A failed exit still resolves closed, and so cleans up. If another element or none is in
      // the window, only this video is put away.
      if (document.pictureInPictureElement === video) document.exitPictureInPicture().then(leave, leave);
      else leave();
    },
  };
}
