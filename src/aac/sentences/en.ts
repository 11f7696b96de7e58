import type { Sentences } from './touches.ts';

export const english: Sentences = {
  withCards: `
    I want more juice please
    Can I have a biscuit
    I want the red one
    I am hungry
    I need the toilet
    I want to go home
    I want to watch television
    I want to play outside
    I want to sit with dad
    I don't want to wear that
    I don't want to go to bed
    I don't like it
    I don't know
    I am not tired
    I feel sick
    I am scared of the dog
    I have a headache
    Can you open this
    Can you help me
    Help me please
    Mum help me
    Come and play with me
    Look at me
    Look at that dog
    Read me a story
    Wait for me
    Give it to me
    Stop it
    Leave me alone
    It is my turn
    That is mine
    My tablet doesn't work
    It is broken
    It is too loud
    My friend has a new bike
    Grandma is sleeping
    My dad is at work
    I miss grandma
    I love you
    I want mum
    Where is mum
    Where are we going
    What are you doing
    What do you want
    What is for dinner
    Who is that
    Why are you sad
    When is grandma coming
    Is dad coming
    Do you want a drink
    Are you okay
    Put your shoes on
    Let's go to the park
    Can we go to the shop
    Good night mum
    Everyone is here
    I am going to school
    It is cold outside
    This is my favourite book
    Someone has my ball
    Grandpa has a red car
    I have eaten my dinner
    I want to be a doctor
    My tummy hurts
    You hurt me
    I can't do it
    I can't find my teddy
    It is not fair
    That is funny
    You are funny
    That looks good
    This doesn't work
    My brother hits me
    Mum don't want to play
    Where did he go
    What did you do at school
    Are we late
    Did you see it
    Does it hurt
    Don't be sad
    Doctor don't hurt me
    Mum don't leave me
    This drink is yummy
    He wants a cold drink
    A big hug
    A long walk
    This is broken help me
    Mum is here go home
    Everyone sit down
  `,
  withForms: `
    I ate my dinner
    I went to the zoo yesterday
    I saw a big elephant
    I fell down
    I made it for you
    He took my toy
    My brother broke my toy
    We won the game
    I played with my friend
    Mum said no
    He hit me
    I lost my teddy
  `,
  notYet: `
    Mum doesn't want to play
    My shoes are too small
    Brush your teeth
    It is time for bed
  `,
};
