/** For web views that are as old as their phone, and lack what the library calls: before it, in the page. */

// before Chrome 69
if (!Array.prototype.flatMap)
  Object.defineProperty(Array.prototype, 'flatMap', {
    value(this: unknown[], change: (item: unknown, at: number, all: unknown[]) => unknown) {
      return ([] as unknown[]).concat(...this.map(change));
    },
  });

// before Chrome 84
if (!Element.prototype.getAnimations) Element.prototype.getAnimations = () => [];
