// About: inputs

import assert from 'node:assert/strict';
import { after } from 'node:test';
import { beyondStandIn, closeBrowser, journey } from './journey';

after(closeBrowser);

beyondStandIn('mentions in a text field are drawn exactly over the typed letters', () =>
  journey(async ({ sandbox, page, errors }) => {
    await page.goto(`${sandbox.url}/?catalogue=inputs`);
    const entry = page.getByTestId('catalogue/Drawn parts');
    const field = entry.getByRole('textbox');
    // Twenty mentions come before the last one, so even a small difference in width between the
    // drawn and the typed letters would add up.
    await field.fill(`${'@Clara '.repeat(20)}@Ben`);

    const drawn = await entry.getByText('@Ben', { exact: true }).last().boundingBox();
    assert.ok(drawn);
    // The double click lands 4 pixels inside the right edge of the drawn name. It selects "Ben"
    // only if the typed letters lie in the same place, and typing then replaces the name but keeps
    // the @.
    await page.mouse.dblclick(drawn.x + drawn.width - 4, drawn.y + drawn.height / 2);
    await page.keyboard.type('Tom');
    assert.match(await field.inputValue(), /@Clara @Tom$/);
    await entry.getByText('@Tom', { exact: true }).last().waitFor();
    assert.deepEqual(errors, []);
  }),
);
