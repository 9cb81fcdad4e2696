/*
 * Checks that an id is taken only from YouTube's own hosts and known paths, and only at its full
 * eleven characters: the ten of "dQw4w9WgXc" give undefined. Hosts that merely contain the name
 * are turned down.
 */
import { expect, test } from "vitest";
import { getYouTubeVideoId } from "./youtube";

test.each([
  ["https://youtu.be/dQw4w9WgXcQ?t=4", "dQw4w9WgXcQ"],
  ["https://youtu.be/dQw4w9WgXc", undefined],
  ["https://m.YouTube.com/watch?list=a&v=dQw4w9WgXcQ", "dQw4w9WgXcQ"],
  ["https://www.youtube.com/shorts/dQw4w9WgXcQ/", "dQw4w9WgXcQ"],
  ["https://www.youtube.com/channel/dQw4w9WgXcQ", undefined],
  ["https://notyoutube.com/watch?v=dQw4w9WgXcQ", undefined],
  ["https://youtube.com.a.test/watch?v=dQw4w9WgXcQ", undefined],
])("the video of %s", (address, id) => {
  expect(getYouTubeVideoId(address)).toBe(id);
});
