/*
 * Works out the whole picture of the tour from a frame number alone, so that seeking and looping
 * need no memory of earlier frames. The frame is split into a chapter and a time within it; from
 * that time follow the step, the time within the step, and then the positions and opacities.
 */
import type { AssistantScope } from "../../../contracts/ai/assistant";
import { interpolateKeyframes } from "../../../help/tour/interpolate-keyframes";
import { aiTourChapters } from "./chapters";

export const chapterFrames = 420;

const stepsBegin = 75;
const stepFrames = 100;
const lastStep = 2;
/**
 * Rest at 0 and 42, then arrival and departure for each step (68 and 175, 185 and 275, 285 and
 * 375), and rest again at 419.
 */
const cameraFrames = [0, 42, 68, 175, 185, 275, 285, 375, 419];
const cameraZoom = 1.42;
const cameraX = -665;
const shownScopes: readonly AssistantScope[] = ["channel", "team", "all"];

/** The chapter that a frame belongs to, counted from 0. */
export function findChapter(frame: number): number {
  // Frame 2100 would give 5 and is held at the last chapter, 4.
  return Math.min(aiTourChapters.length - 1, Math.floor(frame / chapterFrames));
}

const clampStep = (step: number) => Math.min(lastStep, Math.max(0, step));

/** How everything on the stage stands at a frame. */
export function describeScene(frame: number) {
  const chapter = findChapter(frame);
  const time = frame % chapterFrames;
  const sinceSteps = time - stepsBegin;
  const step = clampStep(Math.floor(sinceSteps / stepFrames));
  // Before the steps begin the remainder is negative and counts as 0. At time 230, 155 frames in,
  // the step is 1 and its time 55.
  const stepTime = Math.max(0, sinceSteps % stepFrames);
  const isOpening = chapter === 0;
  const choosesScope = chapter === 1 && step === 0;

  const moveCamera = (rest: number, targets: readonly number[]) => {
    // Each target stands twice, so the camera holds its place between a step's two stops. With the
    // three values for rest, three steps make the nine that `cameraFrames` needs.
    const stops = targets.flatMap((target) => [target, target]);
    return interpolateKeyframes(time, cameraFrames, [rest, rest, ...stops, rest]);
  };
  const steps = aiTourChapters[chapter]?.steps ?? [];
  return {
    chapter,
    step,
    scope: shownScopes[choosesScope ? clampStep(Math.floor(sinceSteps / 33)) : 0] ?? "channel",
    panelX: isOpening ? interpolateKeyframes(time, [0, 18], [370, 0]) : 0,
    buttonOpacity: isOpening ? 0.45 + (0.55 * (Math.sin(time / 7) + 1)) / 2 : 1,
    calloutOpacity: interpolateKeyframes(time, [0, 12, 56, 72], [0, 1, 1, 0]),
    hasGuideCard: sinceSteps >= 0 && sinceSteps < stepFrames * (lastStep + 1),
    guideCardOpacity: interpolateKeyframes(stepTime, [0, 8, 92, 99], [0, 1, 1, 0]),
    guideCardY: interpolateKeyframes(stepTime, [0, 8], [10, 0]),
    camera: {
      scale: moveCamera(
        1,
        steps.map(() => cameraZoom),
      ),
      x: moveCamera(
        0,
        steps.map(() => cameraX),
      ),
      y: moveCamera(
        0,
        steps.map(({ cameraY }) => cameraY),
      ),
    },
  };
}
