/** Sentences that children use most, written with the keys of words.txt. */
export const everyday = {
  en: `
    i want more
    i want that
    i dont want that
    i want to go to the park
    need-toilet
    it-hurts
    i want to go home
    i want to eat
    i want to drink water
    i want an apple
    help me
    i need help
    stop that
    finished
    more juice please
    i like that
    i dont like it
    what is that
    whats-that
    where is mum
    i want mum
    i am hungry
    i am tired
    i am sad
    my-turn
    your-turn
    look
    look here
    go
    lets-go
    go outside
    i want to go outside
    i want to play
    play with me
    i want to watch television
    can-i-have more
    i want my teddy
    put it on
    open it
    yes please
    no-thank-you
    hello
    goodbye
    thank-you
    love-you
    feel-sick
    too-loud
    i-need-a-break
    do you want more
    she go to school`,
  tr: `
    want
    dont-want
    more want
    this-one want
    this-one dont-want
    water want
    to-eat
    to-drink
    to-play
    apple to-eat
    to-go-out
    to-sleep
    television to-watch
    need-toilet
    toilet
    it-hurts
    help-me
    stop-it
    finished
    yes
    no
    give-me
    this-one give-me
    ball give-me
    come-here
    mum come-here
    mum help-me
    look-here
    open-it
    lets-go
    to-home to-go
    to-school go
    to-park lets-go
    what
    whats-that
    where-is-mum
    dad where
    hungry
    thirsty
    tired
    i happy
    my-turn
    your-turn
    hello
    goodbye
    thank-you
    love-you
    too-loud
    this there-is-not
    again`,
};
