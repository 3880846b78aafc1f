import { render } from '@testing/render';
import { CropStageComponent } from './crop-stage.component';

/** Twelve megapixels, blue, with a red band over the left 1000 of its 4000 columns. */
const photo = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="4000" height="3000">
    <path fill="blue" d="M0 0h4000v3000H0z"/><path fill="red" d="M0 0h1000v3000H0z"/>
  </svg>`,
)}`;

const [RED, BLUE, WHITE] = ['255,0,0', '0,0,255', '255,255,255'];

describe('CropStageComponent', () => {
  // The box is 3000 wide around the photo's middle, so the band begins 133 of the 400 pixels from the middle.
  it.each<[number, string, number, number]>([
    [0, RED, 60, 200],
    [0, BLUE, 72, 200],
    [90, RED, 200, 60],
    [45, RED, 101, 101],
    [45, BLUE, 110, 110],
    [45, WHITE, 395, 5],
  ])('turned by %i°, cuts out what lies under the box: %s at %i, %i', async (degrees, colour, x, y) => {
    const settings = () => ({ aspectRatio: 1, autoCropArea: 1, minContainerWidth: 400, minContainerHeight: 300 });
    const { component: stage } = render(CropStageComponent, { src: photo, alt: '', settings });
    await vi.waitUntil(() => stage.isReady);
    stage.rotate(degrees);
    const square = stage.crop(400, {});
    expect([square?.width, square?.height]).toEqual([400, 400]);
    expect(square?.getContext('2d')?.getImageData(x, y, 1, 1).data.slice(0, 3).join()).toBe(colour);
  });
});
