/** As long as it takes to read what was not done, and to press the way to try again. */
export const readingMs = 6000;
